/*
 * Moves an emitter frame by frame and compares AmountEmitted with the distance covered, or with
 * the time passed if it stands still.
 */
namespace Brinefang.Tests;

public sealed class TrailTests : EngineTest
{
    /// <summary>Bursts are spaced by distance, or by time where nothing moves.</summary>
    [Theory]
    [InlineData(1, 10)]
    [InlineData(0.25f, 2.5f)]
    [InlineData(0, 10 / 60f)]
    public void A_trail_follows_the_way_and_a_still_thing_drips(float unitsPerFrame, float seconds)
    {
        var trail = new SceneObject("Trail").Add<AttachedParticleEmitter>();
        Step();
        trail.EmissionRate = 50;
        for (var i = 0; i < 10; i++)
        {
            trail.Transform.Position += new Vector3(unitsPerFrame, 0, 0);
            Step();
        }
        // Ten frames of 0.25 units give 2.5. The tolerance is just over the 0.02 between two
        // bursts at a rate of 50.
        Assert.Equal(seconds, trail.AmountEmitted, 0.021f);
    }

    [Fact]
    public void No_trail_leads_to_where_a_thing_is_put()
    {
        var trail = new SceneObject("Trail").Add<AttachedParticleEmitter>();
        Step();
        trail.EmissionRate = 50;
        // So long a jump within one frame counts as being put there, not as a way of 400 units.
        trail.Transform.Position += new Vector3(400, 0, 0);
        Step();
        Assert.InRange(trail.AmountEmitted, 0, 0.1f);
    }
}
