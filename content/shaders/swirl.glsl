// A whirl of light on a flat disc of radius 1: gates to other worlds.
#include "common.glsl"

uniform sampler2D _MainTex;
uniform vec4 _TintColor = vec4(0.35, 0.75, 1.0, 1.0);
uniform float _Alpha = 1.0;
uniform float _Arms = 3.0;

#ifdef VERTEX
out vec2 at;

void main()
{
    at = vertexPosition.xy;
    gl_Position = viewProjection * vec4(toWorld(vertexPosition), 1.0);
}
#else
in vec2 at;

void main()
{
    float far = length(at);
    float turn = atan(at.y, at.x);
    float arm = 0.5 + 0.5 * sin(turn * _Arms + 7.0 * log(far + 0.06) + seconds * 2.6);
    float thread = 0.5 + 0.5 * sin(turn * _Arms * 3.0 + 15.0 * log(far + 0.1) + seconds * 4.1);
    float edge = 1.0 - smoothstep(0.72, 1.0, far);
    vec3 light = _TintColor.rgb * (0.3 + 0.25 * far + 0.85 * arm * arm * (0.55 + 0.45 * thread));
    light += vec3(0.75) * pow(arm, 10.0) * thread * far;
    light = mix(light, vec3(1.0), 0.9 * exp(-far * far * 40.0));
    result = vec4(light * texture(_MainTex, at * 0.5 + 0.5).rgb, edge * _Alpha);
}
#endif
