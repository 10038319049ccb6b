// What all shaders of the sea share: colours by depth, waves, daylight and fog.

uniform vec3 cameraPosition;
uniform float seconds;

uniform vec4 m_waterLevelFogColor, m_waterMediumFogColor, m_waterDeeperFogColor, m_deepSeaFogColor;   // at 0, -50, -100 and -240
uniform float m_fogStart, m_fogEnd;   // in the world's z
uniform vec4 skyTop, skyLow, sunColor;
uniform vec3 sunDirection;

uniform sampler2D rockTexture, causticTexture, cloudTexture;

vec3 waterColor(float y)
{
    vec3 color = mix(m_waterLevelFogColor.rgb, m_waterMediumFogColor.rgb, clamp(-y / 50.0, 0.0, 1.0));
    color = mix(color, m_waterDeeperFogColor.rgb, clamp((-y - 50.0) / 50.0, 0.0, 1.0));
    return mix(color, m_deepSeaFogColor.rgb, clamp((-y - 100.0) / 140.0, 0.0, 1.0));
}

// Height of the surface at the play plane.
float waveHeight(float x)
{
    return 0.42 * sin(x * 0.19 + seconds * 0.9) + 0.24 * sin(x * 0.43 - seconds * 1.3 + 1.3) + 0.09 * sin(x * 1.13 + seconds * 2.1);
}

// How much sunlight is left at a height.
float sunlight(float y) { return exp(min(y, 0.0) / 75.0); }

float caustics(vec2 at)
{
    float a = texture(causticTexture, at * 0.043 + vec2(seconds * 0.011, seconds * 0.007)).r;
    float b = texture(causticTexture, at * 0.057 - vec2(seconds * 0.009, seconds * 0.012) + 0.37).r;
    return min(a, b);
}

// Beams that lean and drift; 0 to 1.
float shafts(vec2 at)
{
    float lean = at.x + at.y * 0.42;
    float beam = sin(lean * 0.11 + seconds * 0.13) * 0.5 + sin(lean * 0.23 - seconds * 0.17 + 2.0) * 0.3 + sin(lean * 0.057 + seconds * 0.05) * 0.4;
    return smoothstep(0.15, 1.1, beam);
}
