// Ridges far behind the play plane.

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
    float up = clamp(normal.y, 0.0, 1.0);
    vec3 dark = waterColor(place.y - 70.0) * 0.8;
    vec3 lit = dark + water * (0.22 * up + 0.3 * crest * crest) * (0.4 + 0.6 * sunlight(place.y));
    result = vec4(mix(lit, water, far * far * 0.9), 1.0);
}
#endif
