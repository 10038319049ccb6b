// How light falls on whatever has a body: sun with a soft step, bright ambient, a bright rim, wet gloss; in the sea also
// its daylight, caustics and fog. `place` and `normal` are in the world.
#include "sea.glsl"

uniform vec4 _FogColor;       // of scenes without a sea, with its distances from the camera
uniform float _FogStart, _FogEnd;
uniform float _InSea;   // 1 in scenes with a sea, 0 in menus and galleries

#ifdef VERTEX
out vec3 toViewer, halfway;   // the latter between the ways to the viewer and to the sun
out vec4 sun, water;          // colour of the sun's light, w how much daylight arrives; colour of the water, w how much of it lies before the surface

// What doesn't change much from point to point.
void findLight(vec3 place)
{
    toViewer = normalize(cameraPosition - place);
#ifdef _InSea
    halfway = normalize(SUN_WAY + toViewer);
    float day = sunlight(place.y);
    sun = vec4(sunColor() * (0.2 + 0.8 * day), day);
    float fog = clamp((place.z - 4.0) * 0.013, 0.0, 0.85);
    water = vec4(waterColor(place.y), place.y > 0.0 ? fog * 0.3 : fog);
#endif
}
#else
in vec3 toViewer, halfway;
in vec4 sun, water;

// 0 where a surface faces the viewer, 1 at its outline.
float rimOf(vec3 normal) { return 1.0 - max(dot(normal, toViewer), 0.0); }

vec3 daylight(vec3 surface, vec3 place, vec3 normal, float rim)
{
    float up = normal.y * 0.5 + 0.5;
    float facing = dot(normal, SUN_WAY);
    float sunny = 0.45 * smoothstep(-0.05, 0.2, facing) + 0.55 * smoothstep(0.35, 0.55, facing);
    float edge = rim * rim * (0.1 + 0.9 * up * up);
#ifdef _InSea
    // Daylight fades with depth, but creatures stay readable even in the deep.
    float day = sun.w;
    edge = mix(rim * rim, edge, day);   // in the dark the outline tells them from the water
    vec3 ambient = mix(vec3(0.60, 0.68, 0.94), vec3(0.74, 0.82, 0.90), day) * (0.68 + 0.32 * up);
    ambient += water.rgb * (0.12 + (1.0 - up) * 0.35 * day);   // the sea shines up at bellies
    vec3 lit = surface * (ambient + sun.rgb * (sunny * 0.6)) + (water.rgb * 0.7 + mix(vec3(0.30, 0.55, 0.90), vec3(0.30), day)) * edge;

    // Wet gloss along the back, broken up by the net of light.
    float net = place.y < seaLevel ? caustics(place.xy * 3.0) : 0.4;
    float gloss = smoothstep(0.88, 0.985, dot(normal, halfway));
    lit += sun.rgb * (gloss * (0.06 + 0.5 * net) + up * up * net * 0.3);
    lit = min(lit, min(0.45 * lit + 0.43, 0.2 * lit + 0.66));   // white skins keep their shades
    return mix(lit, water.rgb, water.w);
#else
    vec3 ambient = mix(vec3(0.46, 0.54, 0.64), vec3(0.74, 0.82, 0.90), up);
    vec3 lit = surface * (ambient + vec3(1.0, 0.95, 0.84) * sunny * 0.45) + vec3(0.35, 0.65, 0.85) * edge * 0.6;
#ifdef SCENE_FOG
    lit = mix(lit, _FogColor.rgb, clamp((distance(place, cameraPosition) - _FogStart) / max(_FogEnd - _FogStart, 0.001), 0.0, 1.0));
#endif
    return lit;
#endif
}
#endif
