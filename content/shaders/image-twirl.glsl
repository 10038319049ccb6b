#include "image.glsl"

uniform float _Angle;   // degrees
uniform vec2 _Centre, _Radius;

#ifndef VERTEX
void main()
{
    vec2 from = (at - _Centre) / _Radius;
    float near = max(1.0 - length(from), 0.0);
    float angle = radians(_Angle) * near * near;
    vec2 turned = vec2(from.x * cos(angle) - from.y * sin(angle), from.x * sin(angle) + from.y * cos(angle));
    result = vec4(texture(_Picture, turned * _Radius + _Centre).rgb, 1.0);
}
#endif
