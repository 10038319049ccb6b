// Puts a point of a model where its pose wants it. PosedPoint.cs does the same for named points: change both.
//
// point    x how far along the body (0 head, 1 tail), y its joint (0 none), z how far it turns with the joint, w glow
// pose     x phase of the wave, y its height, z opening, w bend upwards
// gesture  x bend towards +z, y raise, z swell, w stretch
// look     x eyes ahead, y eyes up, z closed lids, w frost
// rig      five rows for the body, then five for each joint, as MeshRig writes them

const int RIG_ROWS = 125;
uniform vec4 rig[RIG_ROWS];

vec3 rigTurn(vec3 v, vec3 axis, float angle)
{
    float c = cos(angle);
    return v * c + cross(axis, v) * sin(angle) + axis * (dot(axis, v) * (1.0 - c));
}

void rigJoints(inout vec3 position, inout vec3 normal, vec4 point, vec4 pose, vec4 gesture, vec4 look, float seconds)
{
    int joint = int(point.y + 0.5);
    float weight = point.z;
    for (int depth = 0; depth < 4 && joint > 0; depth++)
    {
        int row = joint * 5;
        vec4 pivot = rig[row], axis = rig[row + 1], drive = rig[row + 2], more = rig[row + 3], eye = rig[row + 4];
        float phase = pose.x - rig[0].z * point.x - 0.8 * weight;   // tips trail behind
        float beat = sin(phase + axis.w);
        float angle = weight * (drive.x * pose.y * beat + drive.y * pose.z + drive.z * gesture.y + drive.w * pose.w
            + eye.x * look.z + more.x * gesture.z + more.y * pose.y * (0.5 + 0.5 * beat) + more.w * sin(seconds * 7.0 - weight * 5.0));
        angle += mod(seconds * more.z, 6.2831853);
        position = pivot.xyz + rigTurn(position - pivot.xyz, axis.xyz, angle);
        normal = rigTurn(normal, axis.xyz, angle);
        if (eye.y != 0.0)
        {
            vec3 across = normalize(vec3(axis.z, 0.0, -axis.x));
            position += (across * look.x + cross(axis.xyz, across) * look.y) * (weight * eye.y);
        }
        joint = int(pivot.w + 0.5);
        weight = 1.0;
    }
}

// The spine runs along x here.
void rigBody(inout vec3 position, inout vec3 normal, float along, vec4 pose, vec4 gesture, float drift)
{
    float current = rig[2].y;
    float height = pose.y + current;
    float angle = pose.x + (current > 0.0 ? drift : 0.0) - rig[0].z * along;
    float wave = sin(angle);

    float thick = (1.0 + rig[2].x * gesture.z * 4.0 * along * (1.0 - along)) * (1.0 - 0.5 * gesture.w);
    thick *= 1.0 - rig[1].z * height * along * (0.5 + 0.5 * wave);
    position = vec3(position.x * (1.0 + gesture.w), position.yz * thick);

    // The wave grows with the square of the distance from the head; bends are arcs about the centre.
    vec2 sway = rig[1].xy * height;
    float from = position.x - rig[0].x;
    vec2 curve = vec2(pose.w, gesture.x) / rig[0].y;
    vec2 offset = sway * (rig[0].y * along * along * wave) + curve * (0.5 * from * from);
    vec2 slope = sway * (rig[0].z * along * along * cos(angle) - 2.0 * along * wave) + curve * from;

    vec3 ahead = normalize(vec3(1.0, slope));
    vec3 up = normalize(vec3(-slope.x, 1.0, 0.0));
    vec3 side = normalize(vec3(-slope.y, 0.0, 1.0));
    position = vec3(position.x, offset) + position.y * up + position.z * side;
    normal = normalize(normal.x * ahead + normal.y * up + normal.z * side);
}

// seconds and place (the model's origin in the world) keep plants moving in the current, each in its own time.
void rigPose(inout vec3 position, inout vec3 normal, vec4 point, vec4 pose, vec4 gesture, vec4 look, float seconds, vec3 place)
{
    rigJoints(position, normal, point, pose, gesture, look, seconds);
    float drift = seconds * 1.3 + place.x * 0.7 + place.y * 0.4;
    if (rig[0].w > 0.5)
    {
        position = position.yxz;
        normal = normal.yxz;
        rigBody(position, normal, point.x, pose, gesture, drift);
        position = position.yxz;
        normal = normal.yxz;
    }
    else rigBody(position, normal, point.x, pose, gesture, drift);
}

#ifdef VERTEX
// Where a point of a model stands in the world, in its pose.
void standInWorld(out vec3 place, out vec3 facing)
{
    vec3 position = vertexPosition, normal = vertexNormal;
    rigPose(position, normal, vertexRig, instancePose, instanceGesture, instanceLook, seconds, vec3(worldX.w, worldY.w, worldZ.w));
    place = toWorld(position);
    facing = directionToWorld(normal);
}
#endif
