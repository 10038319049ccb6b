// Stands in for shaders that don't compile.
#include "common.glsl"

#ifdef VERTEX
out vec3 shade;

void main()
{
    shade = vertexColor.rgb * (0.75 + 0.25 * vertexNormal.y);
    gl_Position = viewProjection * vec4(toWorld(vertexPosition), 1.0);
}
#else
in vec3 shade;

void main() { result = vec4(shade, 1.0); }
#endif
