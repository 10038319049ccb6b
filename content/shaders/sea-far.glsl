// Ridges far behind the play plane.
#include "sea.glsl"

#ifdef VERTEX
layout(location = 0) in vec3 vertexPosition;
layout(location = 2) in vec3 vertexNormal;
layout(location = 3) in vec4 vertexColor;
uniform mat4 viewProjection;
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
out vec4 result;

void main()
{
    vec3 water = waterColor(place.y);
    float far = clamp((place.z - m_fogStart) / (m_fogEnd - m_fogStart), 0.0, 1.0);
    vec4 rock = texture(rockTexture, place.xy * 0.016);
    vec3 n = normalize(normal - vec3((rock.rg - 0.5) * 2.0, 0.0));
    float up = clamp(n.y, 0.0, 1.0);
    float sun = 0.35 + 0.65 * sunlight(place.y);
    vec3 dark = waterColor(place.y - 55.0) * (0.75 + 0.35 * rock.b);
    vec3 lit = dark + water * sun * (0.34 * up + 0.25 * crest * crest);
    result = vec4(mix(lit, water, far * far * 0.85 + 0.08), 1.0);
}
#endif
