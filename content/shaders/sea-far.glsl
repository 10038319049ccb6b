// Ridges far behind the play plane.
#include "common.glsl"
#include "sea.glsl"

uniform sampler2D rockTexture;

#ifdef VERTEX
out vec3 place, normal;
out float crest;

void main()
{
    place = vertexPosition;
    normal = vertexNormal;
    crest = vertexColor.a;
    gl_Position = viewProjection * vec4(place, 1.0);
}
#else
in vec3 place, normal;
in float crest;

void main()
{
    vec3 water = waterColor(place.y);
    float far = fogAt(place.z);
    vec4 rock = texture(rockTexture, place.xy * 0.011);
    float up = clamp(normalize(normal - vec3((rock.rg - 0.5) * 0.9, 0.0)).y, 0.0, 1.0);
    float sun = 0.35 + 0.65 * sunlight(place.y);
    vec3 dark = waterColor(place.y - 50.0) * (0.85 + 0.2 * rock.b);
    vec3 lit = dark + water * sun * (0.42 * up + 0.22 * crest * crest);
    vec3 color = mix(lit, water, far * 0.85);

    // Colonies of small lights on the walls of the deep.
    float deep = clamp((-place.y - 110.0) / 100.0, 0.0, 1.0);
    if (deep > 0.0)
    {
        float spark = texture(causticTexture, place.xy * 0.019).g;
        float twinkle = 0.65 + 0.35 * sin(seconds * 1.3 + place.x * 0.7 + place.y * 0.9);
        color += mix(vec3(0.2, 0.9, 1.0), vec3(0.85, 0.45, 1.0), smoothstep(0.4, 0.6, rock.r)) * (spark * deep * twinkle * (1.1 - far));
    }
    result = vec4(color, 1.0);
}
#endif
