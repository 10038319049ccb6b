// Rays of light that hang in the water, brightest at the top. Red of their colours, or of the whole, is each ray's own strength and rhythm.
#include "common.glsl"
#include "sea.glsl"

#ifdef VERTEX
out vec2 uv;
out vec3 light;

void main()
{
    vec3 place = toWorld(vertexPosition);
    uv = vertexTexCoord;
    float shade = vertexColor.r + instanceTint.r;
    float pulse = 0.65 + 0.35 * sin(seconds * (0.25 + 0.3 * shade) + shade * 40.0);
    light = (m_waterLevelFogColor.rgb * 0.6 + 0.2 * sunColor()) * (0.10 + 0.16 * shade) * pulse;
    gl_Position = viewProjection * vec4(place, 1.0);
}
#else
in vec2 uv;
in vec3 light;

void main()
{
    float across = abs(fract(uv.x) * 2.0 - 1.0);
    float beam = (1.0 - across * across) * (1.0 - uv.y) * smoothstep(0.0, 0.06, uv.y);
    result = vec4(light * (beam * beam), 1.0);
}
#endif
