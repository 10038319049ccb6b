// Specks and bubbles in the water around the camera: dust in the light, sparks in the deep. The mesh is a field that
// repeats. Red of its colours is 1 for bubbles, green each one's own rhythm, blue where a bubble begins; normals carry
// how far it sways and how fast it rises.
#include "common.glsl"
#include "sea.glsl"

uniform sampler2D _MainTex;

#ifdef VERTEX
out vec2 uv;
out vec3 light;

const vec2 FIELD = vec2(120.0, 80.0);   // as wide and high as the mesh
const float EDGE = 0.5;                 // what is torn apart where the field begins again stays out of sight

void main()
{
    uv = vertexTexCoord;
    float bubble = vertexColor.r, own = vertexColor.g;
    float sway = sin(seconds * (0.4 + 0.3 * own) + own * 60.0);
    vec2 drift = mix(vec2(0.9, -0.25) * seconds + vec2(sway, cos(seconds * 0.4 + own * 40.0)) * 0.8,
        vec2(sway * 0.35, vertexColor.b * FIELD.y + seconds * (1.2 + 2.4 * vertexNormal.y)), bubble);
    vec2 near = mod(vertexPosition.xy + drift - cameraPosition.xy + FIELD * 0.5, FIELD) - FIELD * 0.5;
    vec3 place = vec3(near + cameraPosition.xy, vertexPosition.z);

    float deep = max(clamp((-place.y - 90.0) / 80.0, 0.0, 1.0), 0.8 * night());
    vec3 spark = mix(vec3(0.2, 0.9, 1.0), vec3(0.7, 0.4, 1.0), fract(own * 23.0)) * (1.0 + deep);
    vec3 color = mix(waterColor(place.y) * 0.6 + 0.25, spark, deep * (1.0 - bubble));
    light = color * (0.45 + 0.35 * (1.0 - bubble) * sin(seconds * 1.7 + own * 50.0)) * step(place.y, seaLevel - 0.8);
    bool torn = any(greaterThan(abs(near), FIELD * 0.5 - EDGE));
    gl_Position = torn ? vec4(2.0, 2.0, 2.0, 1.0) : viewProjection * vec4(place, 1.0);
}
#else
in vec2 uv;
in vec3 light;

void main() { result = vec4(light * texture(_MainTex, uv).r, 1.0); }
#endif
