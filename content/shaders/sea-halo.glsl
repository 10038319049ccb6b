// Soft light in the water around things that glow. The tint of an instance is its colour, its fourth part the strength.
#include "common.glsl"
#include "sea.glsl"

#ifdef VERTEX
out vec2 at;
out vec3 light;

void main()
{
    vec3 middle = vec3(worldX.w, worldY.w, worldZ.w);
    at = vertexPosition.xy;
    float dark = 1.0 - 0.85 * sunlight(middle.y) * dot(sunColor(), vec3(0.4));
    light = instanceTint.rgb * (instanceTint.w * dark * (0.8 + 0.2 * sin(seconds * 0.9 + middle.x + middle.y)));
    gl_Position = viewProjection * vec4(toWorld(vertexPosition), 1.0);
}
#else
in vec2 at;
in vec3 light;

void main()
{
    float near = max(0.0, 1.0 - dot(at, at));
    result = vec4(light * (near * near), 1.0);
}
#endif
