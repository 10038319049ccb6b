// Everything behind the ground: open water, the surface from below and above, and the sky. Drawn at the far end.
#include "sea.glsl"

#ifdef VERTEX
layout(location = 0) in vec3 vertexPosition;
uniform vec2 viewSlope;
out vec2 ray;   // how far a line of sight moves across and up for each unit away from the viewer
void main()
{
    ray = vertexPosition.xy * viewSlope;
    gl_Position = vec4(vertexPosition.xy, 0.99999, 1.0);
}
#else
in vec2 ray;
out vec4 result;

vec3 sky(vec2 ray)
{
    float height = clamp(ray.y * 2.6, 0.0, 1.0);
    vec3 color = mix(skyLow.rgb, skyTop.rgb, pow(height, 0.7));
    vec2 cloud = texture(cloudTexture, vec2(ray.x * 0.55 + cameraPosition.x * 0.0006 + seconds * 0.0015, ray.y * 1.5 + 0.1)).rg;
    float heaps = smoothstep(0.5, 0.8, cloud.r + 0.25 * (1.0 - abs(height - 0.35) * 2.0));
    color = mix(color, vec3(1.0), heaps * 0.85);
    vec2 fromSun = ray - vec2(-0.22, 0.2);
    float sun = exp(-dot(fromSun, fromSun) * 90.0);
    return color + sunColor.rgb * (sun * 0.6 + smoothstep(0.985, 1.0, 1.0 - dot(fromSun, fromSun) * 9.0) * 0.9);
}

vec3 surfaceFromAbove(vec2 at, float away, vec2 ray)
{
    float ripple = texture(causticTexture, vec2(at.x * 0.02, at.y * 0.012) + seconds * 0.01).r
        + texture(causticTexture, vec2(at.x * 0.031, at.y * 0.02) - seconds * 0.013).r;
    vec3 water = mix(m_waterLevelFogColor.rgb * 0.85, skyLow.rgb, clamp(away / 500.0, 0.0, 0.8));
    return water + ripple * 0.16;
}

vec3 surfaceFromBelow(vec2 at, float away)
{
    float net = min(texture(causticTexture, at * vec2(0.020, 0.011) + seconds * vec2(0.008, 0.011)).r,
        texture(causticTexture, at * vec2(0.029, 0.014) - seconds * vec2(0.010, 0.009)).r);
    vec3 water = mix(vec3(0.62, 0.97, 1.0), m_waterLevelFogColor.rgb, clamp(away / 90.0, 0.0, 1.0));
    return water + net * 0.5 * exp(-away / 120.0);
}

void main()
{
    float toPlane = -cameraPosition.z;
    vec2 onPlane = cameraPosition.xy + ray * toPlane;
    float surface = waveHeight(onPlane.x);
    float above = onPlane.y - surface;
    float away = (surface - cameraPosition.y) / ray.y;   // where the line of sight meets the surface
    vec2 meets = vec2(cameraPosition.x + ray.x * away, away - toPlane);

    vec3 color;
    if (above > 0.0)
        color = ray.y < 0.0 ? surfaceFromAbove(meets, meets.y, ray) : sky(ray);
    else
    {
        float seen = cameraPosition.y + ray.y * (m_fogEnd - cameraPosition.z);
        color = waterColor(min(seen, 0.0));
        if (ray.y > 0.0 && meets.y > 0.0) color = mix(surfaceFromBelow(meets, meets.y), color, clamp(meets.y / 160.0, 0.0, 1.0));
        vec2 curtain = cameraPosition.xy + ray * (toPlane + 30.0);
        color += m_waterLevelFogColor.rgb * shafts(curtain) * 0.35 * sunlight(curtain.y * 1.6);
    }
    // A bright line with foam where air and water meet.
    color = mix(color, vec3(0.92, 1.0, 1.0), smoothstep(0.16, 0.04, abs(above)));
    color += vec3(0.35, 0.5, 0.5) * smoothstep(-1.6, 0.0, above) * step(above, 0.0);
    result = vec4(color, 1.0);
}
#endif
