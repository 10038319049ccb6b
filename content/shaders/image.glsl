// The base of effects that change the whole picture. `at` goes from 0 to 1, from the lower left.
#include "common.glsl"

uniform sampler2D _Picture;
uniform sampler2D _Before;

#ifdef VERTEX
out vec2 at;

void main()
{
    at = vertexPosition.xy * 0.5 + 0.5;
    gl_Position = vec4(vertexPosition.xy, 0.0, 1.0);
}
#else
in vec2 at;
#endif
