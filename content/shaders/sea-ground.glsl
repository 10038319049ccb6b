// Ground near the play plane. Colours carry the surface's own colour and, as opacity, the daylight that reaches it;
// the rig carries the colour that shines from its cracks.
#include "common.glsl"
#include "sea.glsl"

uniform sampler2D rockTexture;

#ifdef VERTEX
out vec3 place, normal, glow;
out vec2 uv;
out vec4 color;
out vec3 water, light, ambient;   // colours there: of the water, of the sun, of light from all sides
out float sun;                    // how much sunlight arrives
out float aboveWave, pulse;

void main()
{
    place = vertexPosition;
    normal = vertexNormal;
    uv = vertexTexCoord;
    color = vertexColor;
    color.rgb *= 1.0 - 0.45 * clamp((-1.0 - place.z) / 9.0, 0.0, 1.0);   // what comes towards the viewer leaves the light to the shark
    glow = vertexRig.rgb;
    water = waterColor(place.y);
    sun = sunlight(place.y) * color.a;
    light = sunColor();
    ambient = ambientLight(sun) + lightOfHero(place, sun);
    aboveWave = place.y - waveHeight(place.x + place.z * 0.4);
    pulse = sin(seconds * 0.8 + place.x * 0.2 + place.y * 0.13);
    gl_Position = viewProjection * vec4(place, 1.0);
}
#else
in vec3 place, normal, glow;
in vec2 uv;
in vec4 color;
in vec3 water, light, ambient;
in float sun, aboveWave, pulse;

void main()
{
    vec4 coarse = texture(rockTexture, uv * 0.045);
#ifdef LOW_END
    vec4 fine = vec4(0.5);
#else
    vec4 fine = texture(rockTexture, uv * 0.17 + 0.3);
#endif
    float sand = smoothstep(0.35, 0.75, normal.y + (coarse.b - 0.5) * 0.5);   // lies where it can't slide off
    vec2 relief = (coarse.rg - 0.5) * mix(2.2, 0.35, sand) + (fine.rg - 0.5) * mix(1.2, 0.3, sand);
    vec3 n = normalize(normal - vec3(relief, 0.0));
    float up = clamp(n.y * 0.5 + 0.5, 0.0, 1.0);

    vec3 surface = color.rgb * mix(0.6 + 0.7 * coarse.b, 0.86 + 0.28 * fine.b, sand) * (0.88 + 0.24 * fine.a);
    float facing = max(dot(n, SUN_WAY), 0.0);
    vec3 lit = surface * (ambient * (0.3 + 0.7 * up * up) + light * (facing * 0.82 * sun)) + water * (0.10 * (1.0 - sun) * up + 0.26 * (1.0 - up));
    float wet = clamp((seaLevel + 0.5 - place.y) * 0.25, 0.0, 1.0);
    if (wet > 0.0) lit += light * caustics(uv) * up * up * sun * wet * 0.85;

    lit = min(lit, lit * 0.45 + 0.45);   // bright sand keeps its shades

    // The lit edge shows where the ground begins for those who swim.
    float crest = smoothstep(1.2, 0.5, abs(place.z));
    lit += (surface * 0.3 + water * 0.25) * crest * (0.25 + 0.5 * up);

    // Wet sand and foam where waves run up a beach.
    float above = aboveWave + (coarse.b - 0.5) * 0.9;
    if (abs(above) < 2.0 && place.z > -0.8)
    {
        lit *= mix(0.72, 1.0, smoothstep(0.3, 1.6, above));
        lit = mix(lit, light * 0.75 + 0.25, smoothstep(0.55, 0.1, abs(above + 0.1)) * (0.55 + 0.6 * fine.b));
    }

    float crack = clamp(1.0 - coarse.b * 2.1, 0.0, 1.0);
    float stones = smoothstep(0.45, 0.7, fine.b) * smoothstep(0.35, 0.65, crack);   // lie in wide hollows, which else were one bright patch
    lit += glow * (crack * crack * (3.0 + pulse) * (1.0 - 0.7 * stones) + 0.12);

    float fog = clamp(fogAt(place.z) * 0.2 + max(place.z, 0.0) * mix(0.026, 0.014, sand), 0.0, 0.9);
    result = vec4(mix(lit, water, place.y > seaLevel ? fog * 0.3 : fog), 1.0);
}
#endif
