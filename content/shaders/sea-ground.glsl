// Ground near the play plane. Colours carry the surface's own colour and, as opacity, the daylight that reaches it.
#include "sea.glsl"

#ifdef VERTEX
layout(location = 0) in vec3 vertexPosition;
layout(location = 1) in vec2 vertexTexCoord;
layout(location = 2) in vec3 vertexNormal;
layout(location = 3) in vec4 vertexColor;
uniform mat4 viewProjection;
out vec3 place, normal;
out vec2 uv;
out vec4 color;
void main()
{
    place = vertexPosition;
    normal = vertexNormal;
    uv = vertexTexCoord;
    color = vertexColor;
    gl_Position = viewProjection * vec4(place, 1.0);
}
#else
in vec3 place, normal;
in vec2 uv;
in vec4 color;
out vec4 result;

void main()
{
    // What lies behind the water's surface is hidden by it.
    if (place.z > 0.0 && cameraPosition.y * place.y < 0.0
        && cameraPosition.z + (place.z - cameraPosition.z) * cameraPosition.y / (cameraPosition.y - place.y) > 0.0) discard;

    vec4 coarse = texture(rockTexture, uv * 0.045);
    vec4 fine = texture(rockTexture, uv * 0.17 + 0.3);
    float flat_ = smoothstep(0.45, 0.85, normal.y);   // sand lies on level ground
    vec2 relief = (coarse.rg - 0.5) * mix(2.6, 0.9, flat_) + (fine.rg - 0.5) * mix(1.2, 0.5, flat_);
    vec3 n = normalize(normal - vec3(relief, 0.0));
    float up = clamp(n.y * 0.5 + 0.5, 0.0, 1.0);
    float sun = sunlight(place.y) * color.a;

    vec3 surface = color.rgb * mix(0.55 + 0.8 * coarse.b, 0.9 + 0.2 * coarse.b, flat_) * (0.88 + 0.24 * fine.a);
    vec3 water = waterColor(place.y);
    float facing = max(dot(n, normalize(sunDirection)), 0.0);
    vec3 ambient = mix(vec3(0.22, 0.26, 0.50), vec3(0.56, 0.60, 0.64), sun) * (0.25 + 0.85 * up * up);
    vec3 lit = surface * (ambient + sunColor.rgb * (facing * 0.85 * sun)) + water * (0.10 * up);

    lit += sunColor.rgb * caustics(uv) * up * up * sun * 0.5;

    // The lit edge shows where the ground begins for those who swim.
    float crest = smoothstep(1.2, 0.5, abs(place.z));
    lit += (surface * 0.5 + water * 0.25) * crest * (0.2 + 0.6 * up);

    float fog = clamp((place.z - m_fogStart) / (m_fogEnd - m_fogStart), 0.0, 1.0);
    fog = clamp(fog * 0.6 + max(place.z, 0.0) * 0.017, 0.0, 0.9);
    result = vec4(place.y > 0.0 ? mix(lit, skyLow.rgb, fog * 0.5) : mix(lit, water, fog), 1.0);
}
#endif
