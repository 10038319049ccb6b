// Specks that drift in the water around the camera: dust in the light, sparks in the deep. Each point of the mesh
// carries its speck's place in a box that repeats, as texture coordinates and red.
#include "common.glsl"
#include "sea.glsl"

#ifdef VERTEX
out vec2 at;
out vec3 light;

const vec3 BOX = vec3(70.0, 46.0, 26.0);

void main()
{
    vec3 seed = vec3(vertexTexCoord, vertexColor.r);
    vec3 drift = vec3(0.9, -0.25, 0.0) * seconds + vec3(sin(seconds * 0.5 + seed.y * 40.0), cos(seconds * 0.4 + seed.x * 40.0), 0.0) * 0.8;
    vec3 place = fract(seed + (drift - vec3(cameraPosition.xy, 0.0)) / BOX) * BOX - BOX * vec3(0.5, 0.5, 0.25) + vec3(cameraPosition.xy, 0.0);
    at = vertexPosition.xy;
    float deep = clamp((-place.y - 90.0) / 80.0, 0.0, 1.0);
    float size = (0.035 + 0.05 * fract(seed.x * 37.0)) * (1.0 + deep);
    vec3 color = mix(waterColor(place.y) * 0.6 + 0.25, mix(vec3(0.2, 0.9, 1.0), vec3(0.7, 0.4, 1.0), fract(seed.y * 23.0)), deep);
    light = color * (0.45 + 0.35 * sin(seconds * 1.7 + seed.z * 50.0)) * step(place.y, seaLevel - 0.8);
    gl_Position = viewProjection * vec4(place + vec3(at * size, 0.0), 1.0);
}
#else
in vec2 at;
in vec3 light;

void main()
{
    float near = max(0.0, 1.0 - dot(at, at));
    result = vec4(light * near, 1.0);
}
#endif
