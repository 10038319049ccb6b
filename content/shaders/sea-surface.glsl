// The water's surface, seen from above and from below. It begins at the play plane, where the sea is cut open, and
// reaches to the horizon, however high the viewer: the mesh is 21 units deep and is stretched here. Red of its colours is each point's own
// phase, green is 0 along the cut.
#include "common.glsl"
#include "sea.glsl"

uniform sampler2D _MainTex;   // the water's pattern, and the one that it turns into
uniform sampler2D _NextTex;
uniform float _BlendValue;

#ifdef VERTEX
out vec2 at;             // in the pattern
out vec3 shown, added;   // how much of the pattern is seen, and what the water between adds
out float lip;           // 1 to 0 down the bright edge that hangs from the cut, more behind it

// From above the surface mirrors the sky, the more the flatter one looks at it.
void seeFromAbove(float slope, float far)
{
    vec3 mirrored = mix(m_waterLevelFogColor.rgb, m_waterMediumFogColor.rgb, 0.3);
    vec3 horizon = m_waterLevelFogColor.rgb * 0.6 + sunColor() * 0.4;
    float share = clamp(far / 400.0, 0.0, 1.0) * (0.55 + 0.45 * exp(slope * 9.0));
    shown = vec3(1.0 - share);
    added = mix(mirrored, horizon, exp(slope * 14.0)) * share;
}

// From below it ends in the colour that open water has there.
void seeFromBelow(vec3 haze, vec2 ray, float far)
{
    vec4 gold = goldenBeam(ray);
    float near = exp(-max(far, 0.0) / 110.0);
    shown = (1.0 + rushLight.rgb * (0.5 * rushLight.w)) * (near * (1.0 - gold.w));
    added = mix(haze * (1.0 - near) + shafts(ray), gold.rgb, gold.w);
}

void main()
{
    vec3 place = toWorld(vertexPosition);
    float wave = waveHeight(place.x);
    float behind = max(place.z, 0.0);
    lip = place.z < -0.5 ? 0.0 : 1.0 + behind;
    if (lip == 0.0) place = vec3(place.x, wave - 0.7, -0.1);
    else
    {
        float height = max(cameraPosition.y - seaLevel, 0.0);
        float stretch = behind * behind * behind * 0.11 * (1.0 + height * 0.3);
        float spread = 1.0 + stretch / 80.0;
        place = vec3(cameraPosition.x + (place.x - cameraPosition.x) * spread, seaLevel + (wave - seaLevel) / (1.0 + behind * 0.3), behind + stretch);
    }
    vec2 ray = (place.xy - cameraPosition.xy) / (place.z - cameraPosition.z);
    vec3 haze = waterColor(min(0.0, cameraPosition.y + ray.y * (m_fogEnd - cameraPosition.z)));
    vec2 seen = place.xz;
    // The edge melts into what is seen below it: open water from above, the surface's underside from below.
    if (lip == 0.0 && ray.y > 0.01) seen = cameraPosition.xz + vec2(ray.x, 1.0) * (max(seaLevel - cameraPosition.y, 0.0) / ray.y);
    if (ray.y >= 0.0) seeFromBelow(haze, ray, seen.y);
    else if (lip > 0.0) seeFromAbove(ray.y, seen.y);
    else
    {
        shown = vec3(0.0);
        added = haze + shafts(ray);
    }
    at = seen * vec2(0.021, 0.012);
    gl_Position = viewProjection * vec4(place, 1.0);
    gl_Position.z = min(gl_Position.z, 0.99998 * gl_Position.w);   // what lies beyond the far plane is still drawn
}
#else
in vec2 at;
in vec3 shown, added;
in float lip;

vec3 pattern(vec2 at)
{
    vec3 color = texture(_MainTex, at).rgb;
#ifdef _BlendValue
    color = mix(color, texture(_NextTex, at).rgb, _BlendValue);
#endif
    return color;
}

void main()
{
    vec3 color = min(pattern(at + seconds * vec2(0.008, 0.011)), pattern(at * 1.37 - seconds * vec2(0.010, 0.009))) * shown + added;
    vec3 edge = mix(color, m_waterLevelFogColor.rgb * 1.1, smoothstep(0.0, 0.5, lip));
    result = vec4(lip < 1.01 ? mix(edge, FOAM, smoothstep(0.55, 1.0, lip)) : color, 1.0);
}
#endif
