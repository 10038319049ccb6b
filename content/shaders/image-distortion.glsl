// What lies under water wavers: two drifting reads of an offset texture push the picture about.
#include "image.glsl"

uniform sampler2D _OffSetTex;
uniform float _EffectStrength, _OffSetA, _OffSetB;
uniform float _Multiplier = 1.0;
uniform float _WaterHeight;   // of the surface in the picture, 0 at the bottom

#ifndef VERTEX
void main()
{
    vec2 a = texture(_OffSetTex, (at + vec2(_OffSetA, 0.0)) * _Multiplier).rg;
    vec2 b = texture(_OffSetTex, (at + vec2(0.0, _OffSetB)) * _Multiplier).rg;
    float under = smoothstep(0.0, 0.05, _WaterHeight - at.y);
    result = vec4(texture(_Picture, at + (a + b - 1.0) * _EffectStrength * under).rgb, 1.0);
}
#endif
