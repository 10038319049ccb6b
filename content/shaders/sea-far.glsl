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
    vec4 rock = texture(rockTexture, place.xy * 0.011 + place.z);
    float up = clamp(normalize(normal - vec3((rock.rg - 0.5) * 0.9, 0.0)).y, 0.0, 1.0);
    float sun = 0.35 + 0.65 * sunlight(place.y);
    vec3 dark = waterColor(place.y - 50.0) * (0.85 + 0.2 * rock.b);
    vec3 lit = dark + water * sun * (0.42 * up + 0.22 * crest * crest);
    result = vec4(mix(lit, water, far * 0.85), 1.0);
}
#endif
