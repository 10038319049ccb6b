/*
 * Checks that a fish's model keeps its flank towards the camera on whatever slope the body swims.
 * The constructor puts a camera at z = -10 and builds a fish whose model is a child object; the
 * tests rotate the body, step the engine and read the model's axes.
 */
namespace Brinefang.Tests;

public sealed class FacesViewerTests : EngineTest
{
    readonly Transform body, model;

    public FacesViewerTests()
    {
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Transform.Position = new Vector3(0, 0, -10);

        var fish = new SceneObject("Fish");
        var shown = new SceneObject("Model", fish);
        shown.Add<Model>().Mesh = Content.Load<Mesh>("models/fish/tuna");
        var clips = shown.Add<Animation>();
        clips.Clips = new ClipSet([new Clip { Name = "swim", Length = 1, Tracks = [new Track(Channel.Yaw, [(0, 0)])] }]);
        clips.Play("swim");
        fish.Add<MovementControl>();
        fish.Add<FacesViewer>().m_turned = 0;
        (body, model) = (fish.Transform, shown.Transform);
    }

    /// <summary>As bodies turn that swim along a slope.</summary>
    static Quaternion Along(float degrees) => Maths.AngleAxis(degrees, Vector3.UnitZ) * Maths.AngleAxis(degrees, Vector3.UnitX);

    [Theory]
    [InlineData(0), InlineData(72), InlineData(-72), InlineData(120), InlineData(-120), InlineData(180)]
    public void The_flank_stays_in_sight_on_every_slope(float degrees)
    {
        body.Rotation = Along(degrees);
        Step(60);
        Assert.True(Vector3.Distance(body.Right, model.Right) < 0.05f, $"it swims along {body.Right} and looks along {model.Right}");
        // A Z part near zero means that the model's back leans neither towards the camera nor away
        // from it.
        Assert.Equal(0, model.Up.Z, 0.05f);
        Assert.True(model.Up.Y > 0);
        // The model is to be turned, not the body, so the slope that was set must come back
        // unchanged.
        Assert.Equal(Along(degrees), body.Rotation);
    }

    [Theory]
    [InlineData(0, 180), InlineData(180, 0), InlineData(30, 150)]
    public void Half_turns_lead_nose_first_past_the_viewer(float from, float to)
    {
        body.Rotation = Along(from);
        Step(60);
        var nearest = 0f;
        for (var i = 0; i < 60; i++)
        {
            body.Rotation = Maths.RotateTowards(body.Rotation, Along(to), 10);
            Step();
            // The camera lies on the negative Z side, so a negative value is a nose pointing at
            // the viewer; -0.5 is 30 degrees out of the plane.
            nearest = MathF.Min(nearest, model.Right.Z);
            Assert.True(model.Right.Z < 0.1f, "it turns its tail to the viewer");
        }
        Assert.True(nearest < -0.5f);
    }
}
