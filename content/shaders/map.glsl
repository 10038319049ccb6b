// Flat things on the map, as bright as they are painted; with a cell size only the lines of a grid.
#include "common.glsl"

uniform sampler2D _MainTex;
uniform vec4 _Color = vec4(1.0);
uniform float _CellSize;     // tenths of it are units of the world

#ifdef VERTEX
out vec2 uv, place;

void main()
{
    uv = vertexTexCoord;
    vec3 world = toWorld(vertexPosition);
    place = world.xy;
    gl_Position = viewProjection * vec4(world, 1.0);
}
#else
in vec2 uv, place;

void main()
{
    result = texture(_MainTex, uv) * _Color;
#ifdef _CellSize
    vec2 cell = abs(fract(place / (_CellSize * 10.0) + 0.5) - 0.5) * _CellSize * 10.0;
    float line = 1.0 - smoothstep(0.0, fwidth(place.x) * 1.5, min(cell.x, cell.y));
    result = vec4(_Color.rgb, _Color.a * line);
#endif
}
#endif
