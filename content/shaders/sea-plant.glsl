// Plants, stones and other still things of the sea floor. The tint of an instance is a colour that it is multiplied
// with; its fourth part is the daylight at its place.
#include "common.glsl"
#include "sea.glsl"

uniform sampler2D _MainTex;
uniform vec4 rig[125];

#ifdef VERTEX
out vec3 shade, haze;   // its light, and that of the water before it
out vec2 uv;
#ifdef FADES_BEFORE_HERO
out vec2 onPlane;   // where it hides the play plane
#endif

void main()
{
    // Swings with the current, more towards its tip, each in its own time.
    vec3 root = vec3(worldX.w, worldY.w, worldZ.w);
    vec3 position = vertexPosition;
    float along = vertexRig.x;
    float drift = seconds * 1.1 + root.x * 0.35 + root.y * 0.2;
    float bend = rig[2].y * abs(rig[0].y) * along * (0.6 + along) * 1.5;
    position.x += bend * (sin(drift - along * 2.5) + 0.4 * sin(drift * 2.3 + root.z - along * 5.0));
    position.z += bend * 0.4 * cos(drift * 0.8 - along * 2.0);

    vec3 place = toWorld(position);
    vec3 normal = directionToWorld(vertexNormal);
    float sun = sunlight(place.y) * instanceTint.w;
    float up = normal.y * 0.5 + 0.5;
    vec3 ambient = (ambientLight(sun) + lightOfHero(place, sun)) * 1.55 * (0.5 + 0.5 * up) * (0.55 + 0.45 * min(along * 3.0, 1.0));   // dark at the root
    shade = vertexColor.rgb * instanceTint.rgb * (ambient + sunColor() * (max(dot(normal, SUN_WAY), 0.0) * sun));
    shade = mix(shade, vertexColor.rgb * instanceTint.rgb * (1.1 + 0.25 * sin(drift * 1.7)), vertexRig.w);   // what glows needs no sun

    // By night the tips of corals and weeds shine in their own colours, in slow waves along the ground.
    vec3 own = vertexColor.rgb * instanceTint.rgb;
    float wave = 0.6 + 0.4 * sin(seconds * 0.7 + root.x * 0.16 + root.z * 0.3);
    float bright = max(own.r, max(own.g, own.b)), grey = min(own.r, min(own.g, own.b));   // stones stay dark
    shade += own * ((bright - grey) * step(place.y, seaLevel) * night() * along * along * wave * 2.0);

    float fog = clamp(fogAt(place.z) * 0.2 + smoothstep(1.0, 6.0, place.z) * 0.12 + max(place.z, 0.0) * 0.011, 0.0, 0.9);
    if (place.y > seaLevel) fog *= 0.3;
    shade *= 1.0 - fog;
    haze = waterColor(place.y) * fog;
#ifdef BEHIND_BEAMS
    if (place.y < seaLevel)   // dark before the ridges, and lit here and there
    {
        vec2 ray = (place.xy - cameraPosition.xy) / (place.z - cameraPosition.z);
        vec4 gold = goldenBeam(ray);
        shade *= 1.0 - gold.w;
        haze = mix(waterColor(place.y - place.z * 0.7) * fog + shafts(ray) * 0.9, gold.rgb, gold.w);
    }
#endif
#ifdef FADES_BEFORE_HERO
    onPlane = cameraPosition.xy + (place.xy - cameraPosition.xy) * (cameraPosition.z / (cameraPosition.z - place.z));
#endif
    uv = vertexTexCoord;
    gl_Position = viewProjection * vec4(place, 1.0);
}
#else
in vec3 shade, haze;
in vec2 uv;

#ifdef FADES_BEFORE_HERO
in vec2 onPlane;

// Leaves fewer and fewer pixels towards the line of sight to the shark.
void fadeBeforeHero()
{
    float reach = 3.0 + heroPlace.z;
    float shown = smoothstep(reach * 0.8, reach * 1.4, distance(onPlane, heroPlace.xy));
    if (shown < 0.04 + 0.94 * fract(52.98 * fract(dot(floor(gl_FragCoord.xy), vec2(0.0671, 0.00584))))) discard;
}
#endif

void main()
{
#ifdef FADES_BEFORE_HERO
    fadeBeforeHero();
#endif
    result = vec4(shade * texture(_MainTex, uv).rgb + haze, 1.0);
}
#endif
