// What the sea does to everything in it: colour by depth, waves, daylight, caustics and fog.

uniform vec4 m_waterLevelFogColor = vec4(0.31, 0.82, 0.93, 1.0);    // at the surface, then at -50, -100 and -240
uniform vec4 m_waterMediumFogColor = vec4(0.11, 0.53, 0.80, 1.0);
uniform vec4 m_waterDeeperFogColor = vec4(0.05, 0.27, 0.56, 1.0);
uniform vec4 m_deepSeaFogColor = vec4(0.04, 0.07, 0.22, 1.0);
uniform float m_fogStart = -35.0;   // both in the world's z
uniform float m_fogEnd = 160.0;
uniform float seaLevel;            // height of the water's surface
uniform sampler2D causticTexture;
uniform vec4 rushLight;            // of a gold rush, which gilds everything; w how much
uniform vec4 heroPlace;            // x and y of the shark, z its length

const vec3 SUN_WAY = vec3(-0.363, 0.831, -0.421);

vec3 waterColor(float y)
{
    vec3 color = mix(m_waterLevelFogColor.rgb, m_waterMediumFogColor.rgb, clamp(-y / 50.0, 0.0, 1.0));
    color = mix(color, m_waterDeeperFogColor.rgb, clamp((-y - 50.0) / 50.0, 0.0, 1.0));
    return mix(color, m_deepSeaFogColor.rgb, clamp((-y - 100.0) / 140.0, 0.0, 1.0));
}

// Height of the surface at the play plane.
float waveHeight(float x)
{
    return seaLevel + 0.42 * sin(x * 0.19 + seconds * 0.9) + 0.24 * sin(x * 0.43 - seconds * 1.3 + 1.3) + 0.09 * sin(x * 1.13 + seconds * 2.1);
}

// The same as the mesh of the surface shows it: in straight pieces.
float drawnHeight(float x)
{
#ifdef LOW_END
    const float PIECE = 3.0;
#else
    const float PIECE = 1.0;
#endif
    float left = floor(x / PIECE) * PIECE;
    return mix(waveHeight(left), waveHeight(left + PIECE), (x - left) / PIECE);
}

const vec3 FOAM = vec3(0.95, 1.0, 1.0);

// 1 when only the moon shines: then plankton and corals glow in all water.
float night()
{
    vec3 water = m_waterLevelFogColor.rgb;
    return 1.0 - smoothstep(0.64, 0.78, max(water.r, max(water.g, water.b)));
}

// Colour of the light from above. It follows the water's colour, so nights and dark areas need no value of their own.
vec3 sunColor()
{
    vec3 water = m_waterLevelFogColor.rgb;
    float bright = max(water.r, max(water.g, water.b));
    vec3 source = mix(vec3(1.0, 0.90, 0.70), vec3(0.50, 0.85, 1.45), night());
    vec3 sun = mix(source, water / max(bright, 0.01), 0.15) * smoothstep(0.4, 0.95, bright);
    return mix(sun, rushLight.rgb * 1.2, rushLight.w * 0.75);
}

// Light from all sides where so much of the daylight arrives: white under the sun, blue in the deep, dim at night.
vec3 ambientLight(float day)
{
    float sun = clamp(dot(sunColor(), vec3(0.42)), 0.0, 1.0);
    vec3 above = mix(m_waterLevelFogColor.rgb * 0.95 + 0.02, mix(vec3(0.64, 0.59, 0.54), vec3(0.28, 0.44, 0.76), night()), sun);
    return mix(vec3(0.38, 0.44, 0.82) * (0.6 + 0.4 * sun), above, min(day * 1.6, 1.0));
}

// How much sunlight is left at a height.
float sunlight(float y) { return exp(min(y, 0.0) / 75.0); }

// In the dark everything around the shark is lit softly, so that one sees where it swims; `sun` is the daylight there.
vec3 lightOfHero(vec3 place, float sun)
{
    vec2 way = (place.xy - heroPlace.xy) / (14.0 + 2.5 * heroPlace.z);
    float near = max(0.0, 1.0 - dot(way, way));
    return vec3(0.22, 0.40, 0.56) * (near * near * max(0.0, 1.0 - 2.2 * sun * dot(sunColor(), vec3(0.4))));
}

// The bright net that waves throw on what faces up; 0 to 1.
float caustics(vec2 at)
{
    float a = texture(causticTexture, at * 0.043 + vec2(seconds * 0.011, seconds * 0.007)).r;
#ifdef LOW_END
    return a * a * 0.45;
#else
    float b = texture(causticTexture, at * 0.057 - vec2(seconds * 0.009, seconds * 0.012) + 0.37).r;
    return min(a, b);
#endif
}

// Beams of light that lean and drift, as they stand 30 units behind the play plane in a line of sight.
float beams(vec2 at)
{
    float lean = at.x + at.y * 0.45;
    float broad = 0.6 * sin(lean * 0.071 + seconds * 0.07) + sin(lean * 0.15 - seconds * 0.11 + 2.0);   // some in every view
    float narrow = sin(lean * 0.43 + seconds * 0.21) + 0.7 * sin(lean * 0.71 - seconds * 0.16 + 1.0);
    return smoothstep(-0.2, 1.2, broad) * (0.6 + 0.4 * narrow);
}

vec3 shafts(vec2 ray)
{
    vec2 at = cameraPosition.xy + ray * (30.0 - cameraPosition.z);
    return (m_waterLevelFogColor.rgb * 0.35 + sunColor() * 0.4) * (beams(at) - 0.18) * 0.58 * exp(min(at.y, 0.0) / 80.0);
}

// In a gold rush beams of gold fall through water of any colour; w how much of them is seen.
vec4 goldenBeam(vec2 ray)
{
    if (rushLight.w == 0.0) return vec4(0.0);
    float beam = beams((cameraPosition.xy + ray * (30.0 - cameraPosition.z)) * 1.05 + seconds * 1.5);
    return vec4(rushLight.rgb * (0.8 + 0.4 * beam), rushLight.w * min(0.03 + 0.62 * beam, 0.65));
}

vec3 gilded(vec3 color, vec2 ray)
{
    vec4 gold = goldenBeam(ray);
    return mix(color, gold.rgb, gold.w);
}

float fogAt(float z) { return clamp((z - m_fogStart) / (m_fogEnd - m_fogStart), 0.0, 1.0); }
