// Behind everything else: the sky above the waterline and open water below it.
#include "common.glsl"
#include "sea.glsl"

uniform sampler2D _MainTex;   // the sky, and the one that it turns into
uniform sampler2D _NextTex;
uniform float _BlendValue;

#ifdef VERTEX
out vec2 ray;   // how far a line of sight moves across and up for each unit away from the viewer

void main()
{
    ray = vertexPosition.xy * viewSlope;
    gl_Position = vec4(vertexPosition.xy, 0.99999, 1.0);
}
#else
in vec2 ray;

vec3 sky()
{
    vec2 at = vec2(ray.x / 1.9 + 0.5 + cameraPosition.x * 0.0001 + 0.02 * sin(seconds * 0.02), 1.0 - max(ray.y, 0.002) / 0.34);
    vec3 color = texture(_MainTex, at).rgb;
    return _BlendValue > 0.0 ? mix(color, texture(_NextTex, at).rgb, _BlendValue) : color;
}

vec3 openWater()
{
    float seen = cameraPosition.y + ray.y * (m_fogEnd - cameraPosition.z);
    return waterColor(min(seen, 0.0)) + shafts(ray);
}

void main()
{
    vec2 onPlane = cameraPosition.xy - ray * cameraPosition.z;
    result = vec4(onPlane.y > waveHeight(onPlane.x) ? sky() : openWater(), 1.0);
}
#endif
