#include "image.glsl"

uniform float _Amount;

#ifndef VERTEX
void main() { result = vec4(mix(texture(_Picture, at).rgb, texture(_Before, at).rgb, min(_Amount, 0.95)), 1.0); }
#endif
