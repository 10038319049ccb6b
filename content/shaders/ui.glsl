// Everything flat: pictures, letters, plain colours.
#include "common.glsl"

uniform sampler2D _MainTex;
uniform sampler2D _ColorRampTex;
uniform vec4 _ColorMultiply = vec4(1.0);
uniform vec4 _ColorAdd = vec4(0.0);
uniform float _ColorRampEnabled = 0.0;
uniform float _Alpha = 1.0;
uniform float _BrightnessAmount = 0.0;
uniform float _SaturationAmount = 0.0;   // -1 is grey
uniform float _ContrastAmount = 0.0;
uniform float _LateMultiply = 0.0;
uniform vec4 clipEdges;                  // left, bottom, right, top in the world
uniform vec2 clipSoftness;

#ifdef VERTEX
out vec2 uv, place;
out vec4 color;
out float edge;

void main()
{
    uv = vertexTexCoord;
    place = vertexPosition.xy;
    color = vertexColor;
    edge = vertexRig.x;
    gl_Position = viewProjection * vec4(vertexPosition, 1.0);
}
#else
in vec2 uv, place;
in vec4 color;
in float edge;

float seen()
{
    vec2 inside = min(place - clipEdges.xy, clipEdges.zw - place);
    vec2 fade = clamp(inside / max(clipSoftness, vec2(0.001)), 0.0, 1.0);
    return fade.x * fade.y;
}

vec3 effects(vec3 shown)
{
#ifdef _ColorRampEnabled
    float grey = dot(shown, vec3(0.299, 0.587, 0.114));
    shown = texture(_ColorRampTex, vec2(grey, 0.5)).rgb;
#endif
    if (_LateMultiply < 0.5) shown *= _ColorMultiply.rgb;
    shown += _ColorAdd.rgb;
    shown = mix(vec3(dot(shown, vec3(0.299, 0.587, 0.114))), shown, 1.0 + _SaturationAmount);
    shown = (shown - 0.5) * (1.0 + _ContrastAmount) + 0.5 + _BrightnessAmount;
    return _LateMultiply < 0.5 ? shown : shown * _ColorMultiply.rgb;
}

void main()
{
    vec4 texel = texture(_MainTex, uv);

    // A letter's texture holds distances to its outline: one pixel of the screen across the edge is smooth at any size.
    float inside = texel.r - edge;
    float letter = clamp(inside / max(fwidth(inside), 0.001) + 0.5, 0.0, 1.0);

    vec4 shown = color;
    if (edge > 0.0) shown.a *= letter;
    else if (edge == 0.0) shown *= texel;
    result = vec4(effects(shown.rgb), shown.a * _Alpha * _ColorMultiply.a * seen());
}
#endif
