// The water's surface, seen from above and from below. It begins at the play plane, where the sea is cut open, and
// reaches to the horizon, however high the viewer: the mesh is 21 units deep and is stretched here. Red of its colours is each point's own
// phase, green is 0 along the cut.
#include "common.glsl"
#include "sea.glsl"

uniform sampler2D _MainTex;   // the water's pattern, and the one that it turns into
uniform sampler2D _NextTex;
uniform float _BlendValue;

#ifdef VERTEX
out vec3 place;
out float lip;   // 1 to 0 down the bright edge that hangs from the cut
out vec3 shaft;
out vec4 gold;   // of a gold rush, w how much

void main()
{
    place = toWorld(vertexPosition);
    float wave = waveHeight(place.x);
    float behind = max(place.z, 0.0);
    lip = place.z < -0.5 ? 0.0 : 1.0;
    if (place.z < -0.5) place = vec3(place.x, wave - 0.7, -0.1);
    else
    {
        float height = max(cameraPosition.y - seaLevel, 0.0);
        float stretch = behind * behind * behind * 0.11 * (1.0 + height * 0.3);
        float spread = 1.0 + stretch / 80.0;
        place = vec3(cameraPosition.x + (place.x - cameraPosition.x) * spread, seaLevel + (wave - seaLevel) / (1.0 + behind * 0.3), behind + stretch);
    }
    vec2 ray = (place.xy - cameraPosition.xy) / (place.z - cameraPosition.z);
    shaft = shafts(ray);
    gold = goldenBeam(ray);
    gl_Position = viewProjection * vec4(place, 1.0);
    gl_Position.z = min(gl_Position.z, 0.99998 * gl_Position.w);   // what lies beyond the far plane is still drawn
}
#else
in vec3 place;
in float lip;
in vec3 shaft;
in vec4 gold;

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
    vec2 ray = (place.xy - cameraPosition.xy) / (place.z - cameraPosition.z);
    vec2 seen = place.xz;
    if (lip < 0.999 && ray.y > 0.0) seen = cameraPosition.xz + vec2(ray.x, 1.0) * (max(seaLevel - cameraPosition.y, 0.0) / ray.y);   // behind the edge
    vec2 at = seen * vec2(0.021, 0.012);
    vec3 color = min(pattern(at + seconds * vec2(0.008, 0.011)), pattern(at * 1.37 - seconds * vec2(0.010, 0.009)));
    // Far away it ends in the colour that open water or sky has there.
    vec3 haze = waterColor(min(0.0, cameraPosition.y + ray.y * (m_fogEnd - cameraPosition.z)));
    if (ray.y < 0.0)
    {
        vec3 far = m_waterLevelFogColor.rgb * 0.85 + 0.12;
        color = mix(color, mix(far, vec3(max(far.r, max(far.g, far.b))), 0.6 * exp(ray.y * 22.0)), clamp(seen.y / 400.0, 0.0, 1.0));   // and pales towards the horizon
    }
    else color = mix(color * mix(vec3(1.0), rushLight.rgb * 1.7, rushLight.w * 0.6), haze, 1.0 - exp(-max(seen.y, 0.0) / 110.0)) + shaft;
    if (ray.y >= 0.0) color = mix(color, gold.rgb, gold.w);
    if (lip < 0.999)
    {
        // The edge melts into what is seen below it: open water from above, the surface's underside from below.
        vec3 below = ray.y < 0.0 ? haze + shaft : color;
        vec3 edge = mix(below, m_waterLevelFogColor.rgb * 1.1, smoothstep(0.0, 0.5, lip));
        color = mix(edge, FOAM, smoothstep(0.55, 1.0, lip));
    }
    result = vec4(color, 1.0);
}
#endif
