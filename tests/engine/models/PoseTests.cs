/*
 * Checks how poses move the points of rigged meshes. Most tests go through Posed, which puts a
 * named point of a mesh through PosedPoint with a given pose, and compare the result with the
 * resting place or with another point. Two go further: one follows a scene object attached to a
 * model, the other a joint that turns with time. X points ahead, Y up and Z sideways.
 */
namespace Keel.Tests;

public class PoseTests : EngineTest
{
    const float Tolerance = 0.001f;

    static Mesh Shark => Content.Load<Mesh>("models/sharks/reef")!;

    /// <summary>
    /// Needs both the point's rig values and its resting position; an unknown name throws.
    /// </summary>
    static Vector3 Posed(Mesh mesh, string point, Pose pose) =>
        PosedPoint.Position(mesh.RigInfo, pose, mesh.Points[point].Rig, mesh.Points[point].Position);

    [Fact]
    public void Without_a_pose_points_stay_where_they_are()
    {
        // The default pose has all its values at zero and must therefore move nothing.
        foreach (var point in Shark.Points.Keys) Assert.True(Vector3.Distance(Shark.Points[point].Position, Posed(Shark, point, default)) < Tolerance);
    }

    /// <summary>The tail swings far, the head hardly; fish sideways, whales up and down.</summary>
    [Theory]
    [InlineData("models/sharks/reef", true)]
    [InlineData("models/fish/tuna", true)]
    [InlineData("models/creatures/dolphin", false)]
    public void The_wave_grows_towards_the_tail(string path, bool sideways)
    {
        var mesh = Content.Load<Mesh>(path)!;
        Assert.True(Swing("tail") > 4 * Swing("mouth"));

        float Swing(string point)
        {
            // The limits start the wrong way round, so that the first point sets both.
            Vector3 low = new(float.MaxValue), high = new(float.MinValue);
            // Steps of 0.2 through a full circle give some 32 poses, close enough to catch the
            // widest swing.
            for (var phase = 0f; phase < MathF.Tau; phase += 0.2f)
            {
                var at = Posed(mesh, point, new Pose { phase = phase, height = 0.1f });
                (low, high) = (Vector3.Min(low, at), Vector3.Max(high, at));
            }
            var size = high - low;
            // The direction is judged at the tail only, where the swing is large.
            if (point == "tail") Assert.True(sideways ? size.Z > 3 * size.Y : size.Y > 3 * size.Z);
            // The diagonal of the box that holds the whole swing, so one number serves sideways
            // and upright waves.
            return size.Length();
        }
    }

    [Fact]
    public void An_open_mouth_lowers_the_jaw_and_lifts_the_head()
    {
        var open = new Pose { open = 1 };
        Assert.True(Posed(Shark, "glasses", open).Y > Posed(Shark, "glasses", default).Y);

        // The rig's Y is a joint number; times RowsEach it gives that joint's first row. If no
        // vertex matched, the index would be -1 and the next line would throw.
        var chin = Array.FindIndex(Shark.Rig!, rig => Shark.RigInfo.Rows[(int)rig.Y * MeshRig.RowsEach].W > 0);   // a joint that hangs on another
        var (rest, opened) = (Shark.Positions[chin], PosedPoint.Position(Shark.RigInfo, open, Shark.Rig![chin], Shark.Positions[chin]));
        Assert.True(opened.Y < rest.Y - 0.05f);
    }

    [Fact]
    public void A_bend_lifts_head_and_tail()
    {
        var bent = new Pose { bend = 0.8f };
        Assert.True(Posed(Shark, "mouth", bent).Y > Posed(Shark, "mouth", default).Y + 0.02f);
        Assert.True(Posed(Shark, "tail", bent).Y > Posed(Shark, "tail", default).Y + 0.02f);
        Assert.True(Posed(Shark, "tail", new Pose { bendSideways = 0.8f }).Z > 0.02f);
    }

    /// <summary>Hats sit on a head that moves, turned as the head is.</summary>
    [Fact]
    public void Things_at_a_named_place_move_with_the_pose()
    {
        var model = new SceneObject("Shark").Add<Model>();
        model.Mesh = Shark;
        model.Transform.Position = new Vector3(5, 0, 0);
        var hat = model.Point("hat")!;
        // A copy of the vector, so it keeps the resting place while hat moves on.
        var rest = hat.Position;
        // Asking twice must give the same object, or things put on the first would be left behind.
        Assert.Same(hat, model.Point("hat"));
        Assert.Null(model.Point("third fin"));

        model.pose.open = 1;
        Step();
        Assert.True(hat.Position.Y > rest.Y);
        // At rest the hat's right axis lies about level; a rise in Y shows that it tilts with the
        // head.
        Assert.True(hat.Right.Y > 0.1f);
        // Near 5 because the place is given in the world, with the model's own position added.
        Assert.Equal(5, rest.X, 0.8f);
    }

    /// <summary>Knees and elbows hang on hips and shoulders, and what a hand holds moves with both.</summary>
    [Fact]
    public void People_sit_down_and_raise_their_hands()
    {
        var person = Content.Load<Mesh>("models/people/swimmer")!;
        // The sitting pose is driven by swell, the lifted hand by raise.
        var (rest, sitting, raised) = (Posed(person, "hand", default),
            Posed(person, "hand", new Pose { swell = 1 }), Posed(person, "hand", new Pose { raise = 1 }));
        Assert.True(sitting.X > rest.X + 0.1f);
        Assert.True(raised.Y > rest.Y + 0.5f);
    }

    [Fact]
    public void Rotors_spin_by_themselves()
    {
        var rig = new MeshRig(new RigBody(), [new RigJoint(Vector3.Zero, Vector3.UnitY) { Spin = 1 }]);
        Step(15);
        // The pose is empty, so time alone turns the joint: 15 frames are a quarter turn about Y,
        // which takes X to -Z. The 1 in the rig's Y picks the joint listed above.
        Assert.Equal(0, Vector3.Distance(new Vector3(0, 0, -1), PosedPoint.Position(rig, default, new Vector4(0, 1, 1, 0), Vector3.UnitX)), 0.02f);
    }
}
