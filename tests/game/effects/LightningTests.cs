/*
 * Builds lightning by hand and checks the points its line renderers get. Bolt assembles a
 * LightningRenderer on an inactive holder, so that line, ends and changes are set before it first
 * runs, then takes one step. The last two tests drive Lightning and ParticleLightning directly and
 * move an end to see what follows it and what stays.
 */
namespace Brinefang.Tests;

public sealed class LightningTests : EngineTest
{
    static SceneObject At(float x) => new("End") { Transform = { Position = new Vector3(x, 0, 0) } };

    static LightningRenderer Bolt(float length, Action<LightningRenderer>? change = null)
    {
        var holder = new SceneObject("Bolt");
        holder.SetActive(false);
        var bolt = holder.Add<LightningRenderer>();
        bolt.m_line = holder.Add<LineRenderer>();
        bolt.m_vibrato = 0;   // a new one each frame
        bolt.SetStartTransform(At(0).Transform);
        bolt.SetTarget(At(length).Transform);
        change?.Invoke(bolt);
        holder.SetActive(true);
        Step();
        return bolt;
    }

    [Fact]
    public void Inner_corners_sit_a_little_further_along_than_the_steps()
    {
        var bolt = Bolt(1);
        // The inner corners are 0.2 apart, but the first lies 0.35 from the start and the last
        // 0.25 before the end.
        Assert.Equal([0, 0.35f, 0.55f, 0.75f, 1], bolt.m_line.Points.Select(static point => MathF.Round(point.X, 4)));
        Assert.All(bolt.m_line.Points, static point => Assert.InRange(point.Y, -0.15f, 0.15f));
    }

    [Fact]
    public void Bolts_without_length_switch_themselves_off()
    {
        // A bolt of 0.1 gets a single point, at its end. One of length 0 disables its component.
        Assert.Equal([new Vector3(0.1f, 0, 0)], Bolt(0.1f).m_line.Points);
        Assert.False(Bolt(0).Enabled);
    }

    [Fact]
    public void Branches_come_from_a_pool_and_have_three_to_six_corners()
    {
        // A probability above 1 makes sure that each inner corner gets a branch. At a length of 4
        // the corners run from 0.35 to 3.75 in steps of 0.2, which makes 18.
        var bolt = Bolt(4, static bolt => bolt.m_childProbability = 1.01f);
        for (var frame = 0; frame < 50; frame++, Step())
        {
            var branches = bolt.Object.Children.Select(static child => child.Get<LineRenderer>()!).ToList();
            // The pool keeps 20 children, of which two stay switched off.
            Assert.Equal(20, branches.Count);
            var shown = branches.Where(static branch => branch.Enabled).ToList();
            Assert.Equal(18, shown.Count);   // one for each inner corner
            Assert.All(shown, static branch => Assert.InRange(branch.Points.Count, 3, 6));
        }
        // Destroying the component must take its branches along and leave the holder with its own
        // line.
        EngineObject.DestroyNow(bolt);
        Assert.Equal("Bolt", Assert.Single(Scenes.FindAllByType<LineRenderer>()).Name);
    }

    [Fact]
    public void The_old_kind_follows_its_ends_and_keeps_its_branches()
    {
        var holder = new SceneObject("Bolt");
        holder.SetActive(false);
        var bolt = holder.Add<Lightning>();
        (bolt.m_line, bolt.m_vibrato, bolt.m_childProbability) = (holder.Add<LineRenderer>(), 0, 1.01f);
        var end = At(-2).Transform;
        bolt.SetStartTransform(At(0).Transform);
        bolt.SetTarget(end);
        holder.SetActive(true);
        Step(3);
        // Copied with ToArray, so that the later comparison is with the points of this moment.
        // Toward an end at -2 the branch runs to smaller X.
        var grown = holder.Children[0].Get<LineRenderer>()!.Points.ToArray();
        Assert.True(grown[^1].X < grown[0].X);

        end.Position = new Vector3(0, 5, 0);
        Step();
        Assert.Equal(new Vector3(0, 5, 0), bolt.m_line.Points[^1]);
        Assert.Equal(grown, holder.Children[0].Get<LineRenderer>()!.Points);
        bolt.DisableLightningChildren();
        Assert.False(holder.Children[0].Get<LineRenderer>()!.Enabled);
    }

    [Fact]
    public void A_bolt_of_particles_reaches_its_target_and_stays_there_until_it_is_stopped()
    {
        var bolt = Content.Load<SceneObject>("Prefabs/Lightning/ParticleLightning")!.Instantiate().Get<ParticleLightning>()!;
        (bolt.m_origin, bolt.m_target) = (new Vector3(3, 20, 0), new Vector3(3, -10, 0));
        bolt.Play();
        // Local (0, 0, 1) lands on the target 30 units below the origin, so the particle's
        // transform has to be both turned and stretched.
        var foot = bolt.m_particle.Transform.PointToWorld(Vector3.UnitZ);
        Assert.True(Vector3.Distance(bolt.m_target, foot) < 0.001f);
        Step(3);
        Assert.True(bolt.m_impact.Count > 0);

        bolt.m_target = Vector3.Zero;
        // A second Play without Stop leaves the impact near -10. After Stop, Play takes up the new
        // target at 0.
        bolt.Play();
        Assert.True(bolt.m_impact.Transform.Position.Y < -9);
        bolt.Stop();
        bolt.Play();
        Assert.True(bolt.m_impact.Transform.Position.Y > -1);
    }
}
