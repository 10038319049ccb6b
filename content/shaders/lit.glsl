// Everything solid: creatures, plants, props.
#include "common.glsl"
#include "light.glsl"
#include "rig.glsl"

uniform sampler2D _MainTex;

#ifdef VERTEX
out vec3 worldPosition, normal;
out vec2 uv;
out vec4 color, tint;

void main()
{
    vec3 position = vertexPosition;
    normal = vertexNormal;
    rigPose(position, normal, vertexRig, instancePose, instanceGesture, seconds, vec3(worldX.w, worldY.w, worldZ.w));
    worldPosition = toWorld(position);
    normal = directionToWorld(normal);
    uv = vertexTexCoord;
    color = vertexColor;
    tint = instanceTint;
    gl_Position = viewProjection * vec4(worldPosition, 1.0);
}
#else
in vec3 worldPosition, normal;
in vec2 uv;
in vec4 color, tint;

void main()
{
    vec3 surface = color.rgb * texture(_MainTex, uv).rgb;
    vec3 shown = lit(surface, worldPosition, normalize(normal));
    shown = tint.w < 0.0 ? shown * (1.0 + tint.w) : mix(shown, tint.rgb, tint.w);
    result = vec4(shown, 1.0);
}
#endif
