// How light falls on things under water. `worldPosition` and `normal` are in the world.

uniform vec3 _SunDirection = vec3(-0.35, 0.85, -0.4);
uniform vec4 _SunColor = vec4(1.0, 0.96, 0.85, 1.0);
uniform vec4 _SkyLight = vec4(0.62, 0.78, 0.92, 1.0);
uniform vec4 _GroundLight = vec4(0.30, 0.42, 0.52, 1.0);
uniform vec4 _RimColor = vec4(0.35, 0.75, 1.0, 1.0);

vec3 lit(vec3 surface, vec3 worldPosition, vec3 normal)
{
    float facing = dot(normal, normalize(_SunDirection));
    float sun = 0.55 * smoothstep(-0.1, 0.25, facing) + 0.45 * smoothstep(0.35, 0.6, facing);   // a soft step
    vec3 ambient = mix(_GroundLight.rgb, _SkyLight.rgb, normal.y * 0.5 + 0.5);
    vec3 toEye = normalize(cameraPosition - worldPosition);
    float rim = pow(1.0 - max(dot(normal, toEye), 0.0), 3.0) * (0.4 + 0.6 * max(normal.y, 0.0));
    return surface * (ambient + _SunColor.rgb * sun * 0.55) + _RimColor.rgb * rim * 0.35;
}
