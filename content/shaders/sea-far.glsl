// Ridges far behind the play plane. Red of their colours is how far below the crest a point lies, opacity the crest's light.
#include "common.glsl"
#include "sea.glsl"

uniform sampler2D rockTexture;

#ifdef VERTEX
out vec2 at;              // in the rock's texture
out vec3 dark, sunny;     // colours of rock: in shadow, and what the sun adds
out vec3 bare, grown;     // light on near ridges, which show that they are rock: where it is bare, and where something grows
out vec4 relief;          // how far it faces up, how much detail is seen, how much grows, and how bright the net is that waves throw on crests
out vec3 before;          // light of the water before it, and of the crest
#ifdef LIGHTS_IN_THE_DARK
out vec4 place;           // w how far away
out float ledge;
#endif

void main()
{
    vec3 point = vertexPosition;
    float below = vertexColor.r, crest = vertexColor.a, far = fogAt(point.z);
    vec2 ray = (point.xy - cameraPosition.xy) / max(point.z - cameraPosition.z, 1.0);
    vec3 water = waterColor(point.y);
    at = vertexTexCoord * 0.023 + 0.4;
    float facing = max(dot(vertexNormal, SUN_WAY), 0.0);
    float patches = 0.5 * sin(point.x * 0.31 + point.y * 0.13) * sin(point.y * 0.29 - point.x * 0.09 + 1.0);   // where corals cover the walls
    relief.x = vertexNormal.y + patches;
    relief.y = 1.0 - smoothstep(0.3, 0.7, far);   // what is far away is smooth
    relief.z = crest * 0.45 - 0.4;
    relief.w = 1.3 * exp(-below / 5.0) * (1.0 - 0.6 * far);

    // The open water behind shines through, the more the farther away it is; mist gathers in the valleys.
    vec3 behind = waterColor(min(cameraPosition.y + ray.y * (m_fogEnd - cameraPosition.z), 0.0));
    float mist = min(far * 1.5 - 0.28 + 0.35 * smoothstep(2.0, 34.0, below) * (1.0 - far), 0.93);
    vec4 gold = goldenBeam(ray);
    float shown = (1.0 - mist) * (1.0 - gold.w);

    float near = 0.8 * (1.0 - smoothstep(0.3, 0.55, far));
    dark = waterColor(point.y - 60.0) * ((1.0 - near) * shown);
    sunny = water * ((0.35 + 0.65 * sunlight(point.y)) * (1.0 - near) * shown);
    before = mix(mix(water, behind, 0.5) * mist + shafts(ray) * 0.8, gold.rgb, gold.w) + sunny * (0.42 * facing + 0.6 * crest * crest);

    vec3 coral = mix(vec3(1.0, 0.44, 0.46), vec3(1.0, 0.76, 0.36), 0.5 + 0.5 * sin(point.x * 0.11 + point.y * 0.16));
    vec3 bright = water * 0.6 + sunColor() * ((0.15 + 0.85 * sunlight(point.y)) * (0.9 + 0.5 * crest) * (0.15 + 0.95 * facing));
    bright *= near * (1.0 + night() * (1.0 - rushLight.w)) * shown;
    bare = vec3(0.36, 0.32, 0.42) * bright;
    grown = mix(vec3(0.82, 0.70, 0.50), coral, crest * 0.7) * bright;
#ifdef LIGHTS_IN_THE_DARK
    place = vec4(point, far);
    ledge = crest;
#endif
    gl_Position = viewProjection * vec4(point, 1.0);
}
#else
in vec2 at;
in vec3 dark, sunny, bare, grown, before;
in vec4 relief;

#ifdef LIGHTS_IN_THE_DARK
in vec4 place;
in float ledge;

// Veins in the walls of the deep; there, and at night everywhere, colonies of small lights.
vec3 lights(vec4 rock)
{
    float deep = clamp((-place.y - 110.0) / 100.0, 0.0, 1.0);
    float crack = clamp(1.0 - rock.b * 1.9, 0.0, 1.0);
    vec3 veins = mix(vec3(0.10, 0.22, 0.75), vec3(0.38, 0.10, 0.70), sin(place.x * 0.02 + place.y * 0.03) * 0.5 + 0.5)
        * (crack * crack * deep * (1.3 + 0.5 * sin(seconds * 0.6 + place.x * 0.09)) * (1.0 - place.w));
    veins += vec3(0.05, 0.26, 0.42) * (ledge * ledge * deep * (0.4 + 1.2 * rock.b) * (1.1 - place.w));   // ledges are overgrown with what shines
    float spark = texture(causticTexture, place.xy * 0.019).g * max(deep, 0.8 * night());
    float twinkle = 0.65 + 0.35 * sin(seconds * 1.3 + place.x * 0.7 + place.y * 0.9);
    return veins + mix(vec3(0.2, 0.9, 1.0), vec3(0.85, 0.45, 1.0), smoothstep(0.4, 0.6, rock.r)) * (spark * twinkle * (1.1 - place.w));
}
#endif

void main()
{
    vec4 rock = texture(rockTexture, at);
    float net = texture(causticTexture, at * 1.7 + seconds * vec2(0.009, 0.012)).r;
    float up = clamp(relief.x + (rock.g - 0.5) * -0.6 * relief.y, 0.0, 1.0);
    vec3 lit = before + dark * (0.72 + (rock.b - 0.5) * relief.y) + sunny * (0.42 * up + net * net * rock.b * relief.w)
        + mix(bare, grown, clamp(up + rock.b * 0.8 + relief.z, 0.0, 1.0)) * (0.4 + 1.2 * rock.b);
#ifdef LIGHTS_IN_THE_DARK
    lit += lights(rock);
#endif
    result = vec4(lit, 1.0);
}
#endif
