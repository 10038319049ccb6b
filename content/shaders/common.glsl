// What every shader may use: the camera, the clock, and where models stand.

uniform mat4 viewProjection;
uniform vec3 cameraPosition;
uniform vec3 cameraAhead;
uniform vec2 viewSlope;      // half of what the camera sees across and up at distance 1
uniform vec2 screenSize;     // pixels
uniform float seconds;       // of game time
uniform float realSeconds;

#ifdef VERTEX
layout(location = 0) in vec3 vertexPosition;
layout(location = 1) in vec2 vertexTexCoord;
layout(location = 2) in vec3 vertexNormal;
layout(location = 3) in vec4 vertexColor;
layout(location = 4) in vec4 vertexRig;

// Of the instance: three rows of its world matrix, its pose and its tint.
layout(location = 6) in vec4 worldX;
layout(location = 7) in vec4 worldY;
layout(location = 8) in vec4 worldZ;
layout(location = 9) in vec4 instancePose;
layout(location = 10) in vec4 instanceGesture;
layout(location = 11) in vec4 instanceLook;
layout(location = 12) in vec4 instanceTint;

vec3 toWorld(vec3 position)
{
    vec4 p = vec4(position, 1.0);
    return vec3(dot(worldX, p), dot(worldY, p), dot(worldZ, p));
}

// Exact for even scales, near enough for others.
vec3 directionToWorld(vec3 direction)
{
    return normalize(vec3(dot(worldX.xyz, direction), dot(worldY.xyz, direction), dot(worldZ.xyz, direction)));
}
#else
out vec4 result;
#endif
