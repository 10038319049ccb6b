#include "image.glsl"

#ifndef VERTEX
void main() { result = vec4(texture(_Picture, at).rgb, 1.0); }
#endif
