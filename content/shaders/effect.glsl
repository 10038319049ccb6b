// Particles, trails and lines: quads in the world. Effect x: 0 covers, 1 only adds light; y: 1 gives a soft edge along v.
#include "common.glsl"

uniform sampler2D _MainTex;

#ifdef VERTEX
out vec2 uv, effect;
out vec4 color;

void main()
{
    uv = vertexTexCoord;
    effect = vertexRig.xy;
    color = vertexColor;
    gl_Position = viewProjection * vec4(vertexPosition, 1.0);
}
#else
in vec2 uv, effect;
in vec4 color;

void main()
{
    vec4 shown = texture(_MainTex, uv) * color;
    float edge = 1.0 - abs(uv.y * 2.0 - 1.0);
    shown.a *= mix(1.0, edge * edge * (3.0 - 2.0 * edge), effect.y);
    result = vec4(shown.rgb * shown.a, shown.a * (1.0 - effect.x));
}
#endif
