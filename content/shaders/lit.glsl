// Creatures, boats, props: whatever has a body. Readable everywhere: darkness and fog take less of them than of the sea.
#include "common.glsl"
#include "rig.glsl"
#include "light.glsl"

uniform sampler2D _MainTex;
uniform sampler2D _BlendedTex;     // a second skin, and how far the change to it is
uniform sampler2D _NextTex;        // the same for scenery
uniform float _BlendValue;
uniform sampler2D _AlphaMaskTex;   // which of three colours paints which part
uniform vec4 _ColorR, _ColorG, _ColorB;
uniform vec4 _PaintR, _PaintG, _PaintB;   // the colours of a skin, in whose place the three show
uniform vec4 _Color = vec4(1.0);   // laid over everything
uniform vec4 _TintColor = vec4(1.0);   // lamps dim and flicker by it
uniform float _Alpha = 1.0;
uniform float _EmissionIntensity;
uniform float FRESNEL_ON, _EnableFresnel;    // either one
uniform vec4 _FresnelColor = vec4(0.5, 0.9, 1.0, 1.0);
uniform float _FresnelIntensity = 1.0;
uniform float _CloakingIntensity;
uniform vec4 _PlanePosition, _PlaneNormal;   // what lies beyond is cut off
uniform vec4 _clipPlane;                     // x, y, z normal, w distance; what lies behind is swallowed
uniform float _MorphProgress;                // seconds since a victim began to shrink into the mouth
uniform vec4 _MouthPoint;

#ifdef VERTEX
out vec3 place, normal;
out vec2 uv;
out vec4 color, tint;
out float glow, frost;

void main()
{
    standInWorld(place, normal);
    float near = 1.0 / (1.0 + distance(place, _MouthPoint.xyz));   // the nearest points go first
    place = mix(place, _MouthPoint.xyz, smoothstep(0.0, 1.0, _MorphProgress * (1.5 + 3.0 * near)));
    findLight(place);
    uv = vertexTexCoord;
    color = vertexColor;
    tint = instanceTint;
    glow = vertexRig.w;
    frost = instanceLook.w;
    gl_Position = viewProjection * vec4(place, 1.0);
}
#else
in vec3 place, normal;
in vec2 uv;
in vec4 color, tint;
in float glow, frost;

// About the height of abs(sin(x)), for a fraction of its price.
float hill(float x)
{
    float part = fract(x * 0.3183);
    return 4.0 * part * (1.0 - part);
}

// Eyes and gums keep theirs.
vec3 repainted(vec3 shown, vec3 old, vec3 now)
{
    return (now - old) * smoothstep(0.55, 0.2, distance(shown, old));
}

vec3 skin()
{
    vec3 shown = texture(_MainTex, uv).rgb;
#ifdef _BlendedTex
    shown = mix(shown, texture(_BlendedTex, uv).rgb, _BlendValue);
#endif
#ifdef _NextTex
    shown = mix(shown, texture(_NextTex, uv).rgb, _BlendValue);
#endif
#ifdef _AlphaMaskTex
    vec3 part = texture(_AlphaMaskTex, uv).rgb;
    vec3 paint = _ColorR.rgb * part.r + _ColorG.rgb * part.g + _ColorB.rgb * part.b;
    shown = mix(shown, paint, clamp(part.r + part.g + part.b, 0.0, 1.0));
#endif
    shown *= color.rgb;
#ifdef _PaintG
    shown += repainted(shown, _PaintR.rgb, _ColorR.rgb) + repainted(shown, _PaintG.rgb, _ColorG.rgb) + repainted(shown, _PaintB.rgb, _ColorB.rgb);
#endif
    return shown * _TintColor.rgb;
}

void main()
{
#ifdef _PlaneNormal
    if (dot(place - _PlanePosition.xyz, _PlaneNormal.xyz) > 0.0) discard;
#endif
#ifdef _clipPlane
    if (dot(place, _clipPlane.xyz) + _clipPlane.w < 0.0) discard;
#endif
    vec3 n = normalize(normal);
    vec3 surface = skin();
    if (frost > 0.0)   // crystals grow from above
    {
        float crystal = hill(place.x * 8.0 + 6.0 * hill(place.y * 3.0)) * hill(place.y * 9.0 - place.x * 4.0);
        surface = mix(surface, vec3(0.86, 0.96, 1.0), frost * smoothstep(0.15, 0.7, n.y * 0.4 + 0.35 + 0.4 * crystal));
    }
    float rim = rimOf(n);
    vec3 lit = daylight(surface, place, n, rim);
    lit = mix(lit, surface * 1.25, glow);
#ifndef _PaintG
    lit = mix(lit, _ColorR.rgb * 1.3, glow * _ColorR.a);   // light organs
#endif
    lit += surface * _EmissionIntensity * 0.6;
    lit += _FresnelColor.rgb * _FresnelIntensity * max(FRESNEL_ON, _EnableFresnel) * 0.5 * rim * rim;
#ifdef SOFT_EDGE
    lit *= smoothstep(1.0, 0.6, rim);   // bubbles have no outline
#endif
    vec3 tinted = tint.rgb * (0.3 + dot(lit, vec3(0.3, 0.6, 0.1))) + 0.15 * lit;   // light and shade stay visible
    lit = tint.w < 0.0 ? lit * max(1.0 + tint.w, 0.0) : mix(lit, tinted, min(tint.w, 1.0) * 0.55 * (1.0 - smoothstep(0.5, 0.95, rim)));   // the outline stays

#ifdef FADES_INTO_WATER
    lit = waterColor(place.y) * (0.66 + 0.12 * n.y) + lit * 0.05;   // dark against the water: nobody should take them for prey
#endif
    float opacity = _Alpha;
    if (color.a < 0.99)   // glass: clear in the middle, bright at the rim
    {
        opacity *= mix(color.a, 1.0, rim * rim);
        lit += (0.2 + surface * 0.6) * rim * rim;
    }
#ifdef _CloakingIntensity
    opacity *= 1.0 - _CloakingIntensity * (0.92 - 0.5 * rim * rim);
    lit = mix(lit, vec3(0.6, 0.9, 1.0), _CloakingIntensity * rim * 0.5);
#endif
    result = vec4(lit, opacity) * _Color;
}
#endif
