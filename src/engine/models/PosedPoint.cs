/*
 * Works out where a pose moves one point of a resting model, with two directions at it. Apply
 * first turns the point through its chain of joints, then bends the result with the body; pivots
 * and axes are stored for the unbent model, so this order matters. Both steps read the rig's rows,
 * the body's values first and then a block for each joint. Flutter and steady spin also read
 * Clock.Time, so one pose can give different places.
 */
using System.Numerics;

namespace Keel;

/// <summary>Where a pose puts a point of a model: the formulas of `content/shaders/rig.glsl` for the places that code asks for.</summary>
public static class PosedPoint
{
    const float TipsTrail = 0.8f;   // radians behind the root of a fin or wing
    const float Wind = 7, WindTrails = 5;   // radians a second of what flutters, and how far its free end is behind

    /// <summary>Moves a point of the model and two directions at it, all in the model's own space.</summary>
    public static void Apply(MeshRig rig, in Pose pose, Vector4 weights, ref Vector3 position, ref Vector3 ahead, ref Vector3 up)
    {
        var rows = rig.Rows;
        TurnWithJoints(rows, pose, weights, ref position, ref ahead, ref up);
        if (rows[0].W > 0.5f)
        {
            // MoveWithBody expects a spine along x. For one along y the two axes are exchanged
            // before and after, since a second Swap undoes the first.
            Swap(ref position); Swap(ref ahead); Swap(ref up);
            MoveWithBody(rows, pose, weights.X, ref position, ref ahead, ref up);
            Swap(ref position); Swap(ref ahead); Swap(ref up);
        }
        else MoveWithBody(rows, pose, weights.X, ref position, ref ahead, ref up);
    }

    /// <summary>The place alone.</summary>
    public static Vector3 Position(MeshRig rig, in Pose pose, Vector4 weights, Vector3 position)
    {
        Vector3 ahead = Vector3.UnitX, up = Vector3.UnitY;
        Apply(rig, pose, weights, ref position, ref ahead, ref up);
        return position;
    }

    static void Swap(ref Vector3 v) => v = new Vector3(v.Y, v.X, v.Z);

    static void TurnWithJoints(Vector4[] rows, in Pose pose, Vector4 weights, ref Vector3 position, ref Vector3 ahead, ref Vector3 up)
    {
        var weight = weights.Z;
        // The index comes as a float and is rounded. 0 means no joint; pivot.W names the parent,
        // so each chain must end at 0.
        for (var joint = (int)(weights.Y + 0.5f); joint > 0;)
        {
            var row = joint * MeshRig.RowsEach;
            Vector4 pivot = rows[row], axis = rows[row + 1], drive = rows[row + 2], more = rows[row + 3], eye = rows[row + 4];
            var phase = pose.phase - rows[0].Z * weights.X - TipsTrail * weight;
            var beat = MathF.Sin(phase + axis.W);
            var flutter = more.W == 0 ? 0 : more.W * MathF.Sin(Clock.Time * Wind - weight * WindTrails);
            var angle = weight * (drive.X * pose.height * beat
                + drive.Y * pose.open + drive.Z * pose.raise + drive.W * pose.bend
                + eye.X * pose.blink + more.X * pose.swell + more.Y * pose.height * (0.5f + 0.5f * beat) + flutter);
            // Spin isn't scaled by weight, so it turns the part as a whole. The remainder keeps
            // the angle small while the clock grows.
            angle += Clock.Time * more.Z % MathF.Tau;
            var turn = Quaternion.CreateFromAxisAngle(new Vector3(axis.X, axis.Y, axis.Z), angle);
            var about = new Vector3(pivot.X, pivot.Y, pivot.Z);
            position = about + Vector3.Transform(position - about, turn);
            ahead = Vector3.Transform(ahead, turn);
            up = Vector3.Transform(up, turn);
            if (eye.Y != 0)
            {
                // Sideways and upwards across the axis: (0, 0, 1) gives (1, 0, 0) and (0, 1, 0).
                // The axis must not be vertical, or Normalize yields NaN.
                var across = Vector3.Normalize(new Vector3(axis.Z, 0, -axis.X));
                var look = across * pose.lookAhead + Vector3.Cross(new Vector3(axis.X, axis.Y, axis.Z), across) * pose.lookUp;
                position += look * (weight * eye.Y);
            }
            joint = (int)(pivot.W + 0.5f);
            // Parents carry the point fully, however little it followed the first joint.
            weight = 1;
        }
    }

    static void MoveWithBody(Vector4[] rows, in Pose pose, float along, ref Vector3 position, ref Vector3 ahead, ref Vector3 up)
    {
        Vector4 spine = rows[0], motion = rows[1];
        float centre = spine.X, length = spine.Y, wave = spine.Z;
        var angle = pose.phase - wave * along;
        var (beat, pace) = MathF.SinCos(angle);

        // Swelling peaks halfway, 4 * 0.5 * 0.5 = 1, and is zero at both ends. A stretch of 0.2
        // gives 1.2 times the length and 0.9 times the thickness.
        var thick = (1 + rows[2].X * pose.swell * 4 * along * (1 - along)) * (1 - 0.5f * pose.stretch);
        thick *= 1 - motion.Z * pose.height * along * (0.5f + 0.5f * beat);
        position = new Vector3(position.X * (1 + pose.stretch), position.Y * thick, position.Z * thick);

        var sway = new Vector2(motion.X, motion.Y) * pose.height;
        var from = position.X - centre;
        var curve = new Vector2(pose.bend, pose.bendSideways) / length;
        var offset = sway * (length * along * along * beat) + curve * (0.5f * from * from);
        // The derivative of offset by x; the sway's signs are turned round because `along` grows
        // towards -x.
        var slope = sway * (wave * along * along * pace - 2 * along * beat) + curve * from;

        var x = Vector3.Normalize(new Vector3(1, slope.X, slope.Y));
        var y = Vector3.Normalize(new Vector3(-slope.X, 1, 0));
        var z = Vector3.Normalize(new Vector3(-slope.Y, 0, 1));
        position = new Vector3(position.X, offset.X, offset.Y) + position.Y * y + position.Z * z;
        ahead = Vector3.Normalize(ahead.X * x + ahead.Y * y + ahead.Z * z);
        up = Vector3.Normalize(up.X * x + up.Y * y + up.Z * z);
    }
}
