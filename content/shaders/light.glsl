// How light falls on things, under water when the scene has a sea. `worldPosition` and `normal` are in the world.
#include "sea.glsl"

uniform float _InSea;   // 1 in scenes with a sea, 0 in menus and galleries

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
    if (_InSea < 0.5) return surface * (ambient + _SunColor.rgb * sun * 0.55) + _RimColor.rgb * rim * 0.35;

    // Daylight fades with depth, but creatures stay readable even in the deep.
    float day = sunlight(worldPosition.y);
    vec3 light = sunColor();
    float bright = dot(light, vec3(0.37));
    vec3 water = waterColor(worldPosition.y);
    ambient = mix(vec3(0.62, 0.70, 1.00), ambient * 1.1, min(day * 1.6, 1.0) * bright) * (0.75 + 0.25 * bright);
    vec3 shown = surface * (ambient + light * (sun * 0.75 * day)) + (water * 0.8 + 0.2) * rim;
    if (worldPosition.y < 0.0) shown += light * (caustics(worldPosition.xy) * max(normal.y, 0.0) * day * 0.5);
    return mix(shown, water, worldPosition.y > 0.0 ? 0.0 : 0.06 + clamp(worldPosition.z * 0.014, 0.0, 0.9));
}
