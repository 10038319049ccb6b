// Ridges far behind the play plane. Red of their colours is how far below the crest a point lies, opacity the crest's light.
#include "common.glsl"
#include "sea.glsl"

uniform sampler2D rockTexture;

#ifdef VERTEX
out vec3 place, normal;
out float crest;
out vec4 water, dark, haze;   // colours there: of the water and how sunny it is, of rock in shadow and how far away it is, of what lies before it and how much
out vec3 shaft;
out vec4 gold;   // of a gold rush, w how much
out vec3 light;   // of the sun
out vec4 turf;    // colour of what grows on ledges, w how much a ridge shows that it is rock

void main()
{
    place = vertexPosition;
    normal = vertexNormal;
    crest = vertexColor.a;
    float below = vertexColor.r, far = fogAt(place.z);
    vec2 ray = (place.xy - cameraPosition.xy) / max(place.z - cameraPosition.z, 1.0);
    water = vec4(waterColor(place.y), 0.35 + 0.65 * sunlight(place.y));
    dark = vec4(waterColor(place.y - 60.0), far);
    // The open water behind shines through, the more the farther away it is; mist gathers in the valleys.
    vec3 behind = waterColor(min(cameraPosition.y + ray.y * (m_fogEnd - cameraPosition.z), 0.0));
    haze = vec4(mix(water.rgb, behind, 0.5), min(far * 1.5 - 0.28 + 0.35 * smoothstep(2.0, 34.0, below) * (1.0 - far), 0.93));
    shaft = shafts(ray) * 0.8;
    gold = goldenBeam(ray);
    light = sunColor() * (0.15 + 0.85 * sunlight(place.y)) * (1.0 + 0.5 * crest);
    vec3 coral = mix(vec3(1.0, 0.44, 0.46), vec3(1.0, 0.76, 0.36), 0.5 + 0.5 * sin(place.x * 0.11 + place.y * 0.16));
    turf = vec4(mix(vec3(0.82, 0.70, 0.50), coral, crest * 0.7), 0.8 * (1.0 - smoothstep(0.3, 0.55, far)));
    gl_Position = viewProjection * vec4(place, 1.0);
}
#else
in vec3 place, normal;
in float crest;
in vec4 water, dark, haze;
in vec3 shaft;
in vec4 gold;
in vec3 light;
in vec4 turf;

void main()
{
    float far = dark.w, sun = water.w;
    vec4 rock = texture(rockTexture, place.xy * 0.023 + 0.4);
    float detail = 1.0 - smoothstep(0.3, 0.7, far);   // what is far away is smooth
    vec3 n = normalize(normal);
    float up = clamp(n.y + (rock.g - 0.5) * -0.6 * detail, 0.0, 1.0);
    float facing = max(dot(n, SUN_WAY), 0.0);
    vec3 lit = dark.rgb * (0.82 + 0.5 * (rock.b - 0.5) * detail) + water.rgb * sun * (0.34 * up + 0.34 * facing + 0.30 * crest * crest);

    if (turf.w > 0.0)
    {
        vec3 stone = mix(vec3(0.36, 0.32, 0.42), turf.rgb, clamp(up + crest * 0.45 + rock.b * 0.8 - 0.4, 0.0, 1.0)) * (0.7 + 0.6 * rock.b);
        lit = mix(lit, stone * (water.rgb * 0.6 + light * (0.25 + 0.6 * facing)), turf.w);
    }
    vec3 color = mix(lit, haze.rgb, haze.w);
    color = mix(color + shaft, gold.rgb, gold.w);

    // Veins in the walls of the deep; there, and at night everywhere, colonies of small lights.
    float deep = clamp((-place.y - 110.0) / 100.0, 0.0, 1.0);
    if (deep > 0.0)
    {
        float crack = clamp(1.0 - rock.b * 1.9, 0.0, 1.0);
        color += mix(vec3(0.10, 0.22, 0.75), vec3(0.38, 0.10, 0.70), sin(place.x * 0.02 + place.y * 0.03) * 0.5 + 0.5)
            * (crack * crack * deep * (0.9 + 0.4 * sin(seconds * 0.6 + place.x * 0.09)) * (1.0 - far));
    }
    float lights = max(deep, 0.8 * night());
    if (lights > 0.0)
    {
        float spark = texture(causticTexture, place.xy * 0.019).g;
        float twinkle = 0.65 + 0.35 * sin(seconds * 1.3 + place.x * 0.7 + place.y * 0.9);
        color += mix(vec3(0.2, 0.9, 1.0), vec3(0.85, 0.45, 1.0), smoothstep(0.4, 0.6, rock.r)) * (spark * lights * twinkle * (1.1 - far));
    }
    result = vec4(color, 1.0);
}
#endif
