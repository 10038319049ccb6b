// A secret: only the outline shows, and whatever `_AlphaMaskTex` lets through.
#include "common.glsl"
#include "rig.glsl"

uniform sampler2D _Diffuse;
uniform sampler2D _AlphaMaskTex;
uniform vec4 _Color = vec4(0.03, 0.10, 0.20, 1.0);

#ifdef VERTEX
out vec3 place, normal;
out vec2 uv;

void main()
{
    standInWorld(place, normal);
    uv = vertexTexCoord;
    gl_Position = viewProjection * vec4(place, 1.0);
}
#else
in vec3 place, normal;
in vec2 uv;

void main()
{
    float rim = 1.0 - max(dot(normalize(normal), normalize(cameraPosition - place)), 0.0);
    vec3 shown = _Color.rgb + vec3(0.2, 0.6, 0.9) * rim * rim * rim;
#ifdef _AlphaMaskTex
    shown = mix(shown, texture(_Diffuse, uv).rgb, texture(_AlphaMaskTex, uv).r);
#endif
    result = vec4(shown, 1.0);
}
#endif
