// Behind everything else: the sky above the waterline and open water below it. The mesh is a grid: water changes slowly
// from point to point, and its light costs much.
#include "common.glsl"
#include "sea.glsl"

uniform sampler2D _MainTex;   // the sky, and the one that it turns into
uniform sampler2D _NextTex;
uniform float _BlendValue;
uniform vec4 _MainTex_ST = vec4(1.0, 1.0, 0.0, 0.0);   // scale and offset of the sky

#ifdef VERTEX
out vec2 ray;   // how far a line of sight moves across and up for each unit away from the viewer
out vec3 water;
out float above;   // units above the waterline at the play plane

vec3 openWater()
{
    float seen = cameraPosition.y + ray.y * (m_fogEnd - cameraPosition.z);
    vec3 color = waterColor(min(seen, 0.0));
    float deep = clamp((-seen - 110.0) / 120.0, 0.0, 1.0);
    if (deep == 0.0) return color + shafts(ray);

    // Veils of faint light drift through the deep.
    vec2 at = cameraPosition.xy * 0.012 + ray * 5.0;
    float veil = sin(at.x * 1.3 + sin(at.y * 1.7 + seconds * 0.10) * 1.6 + seconds * 0.06) * sin(at.y * 1.1 - at.x * 0.6 + seconds * 0.08);
    return color + shafts(ray) + mix(vec3(0.16, 0.05, 0.34), vec3(0.02, 0.22, 0.30), veil * 0.5 + 0.5) * (deep * (0.35 + 1.15 * veil * veil));
}

void main()
{
    ray = vertexPosition.xy * viewSlope;
    water = gilded(openWater(), ray);
    vec2 onPlane = cameraPosition.xy - ray * cameraPosition.z;
    above = onPlane.y - drawnHeight(onPlane.x);
    gl_Position = vec4(vertexPosition.xy, 0.99999, 1.0);
}
#else
in vec2 ray;
in vec3 water;
in float above;

#ifdef SKY_IN_SIGHT
vec3 sky()
{
    vec2 at = vec2(ray.x / 1.9 * _MainTex_ST.x + 0.5 + _MainTex_ST.z + 0.02 * sin(seconds * 0.02), 1.0 - max(ray.y, 0.002) / 0.34);
    at.x = 1.0 - abs(1.0 - abs(at.x));   // beyond its ends it goes on mirrored: the worlds far out lie there
    vec3 color = texture(_MainTex, at).rgb;
#ifdef _BlendValue
    color = mix(color, texture(_NextTex, at).rgb, _BlendValue);
#endif
    return color;
}
#endif

void main()
{
    vec3 color = water;
#ifdef SKY_IN_SIGHT
    float pixel = -2.0 * cameraPosition.z * viewSlope.y / screenSize.y;
    float foam = smoothstep(1.5 * pixel, 0.0, above) * step(-0.4, above);   // softens the edge of the surface, and closes it
    color = mix(above > 0.0 ? sky() : water, FOAM, foam);
#endif
    result = vec4(color, 1.0);
}
#endif
