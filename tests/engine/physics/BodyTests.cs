/*
 * Steps the physics engine and checks how a Body moves under gravity, contact, forces, drag,
 * locks, joints and reset. Scenes come from Ball and Floor in PhysicsTest or are built in place,
 * then advance through Step or StepSeconds before positions and velocities are compared with
 * worked-out values. Those values rest on 60 steps to a second, so a speed of 1 covers 1 unit in
 * Step(60). BuildCave and CaveFloor belong together: one builds the hills that the other measures,
 * so a change to either must keep them equal.
 */
namespace Keel.Tests;

public class BodyTests : PhysicsTest
{
    [Theory]
    [InlineData(1f)]
    [InlineData(0.5f)]
    [InlineData(0.1f)]
    public void ALeapIsTheSameInSlowMotion(float scale)
    {
        Clock.Scale = scale;
        var body = Ball(Vector3.Zero, new(8, 20, 0));
        body.UseGravity = true;
        var top = 0f;
        // Without drag a leap is symmetric, so a body thrown up at 20 is back at its starting
        // height when it falls at 20. Waiting for that speed instead of counting steps makes the
        // test independent of the time scale.
        while (body.Velocity.Y > -20)
        {
            Step();
            top = MathF.Max(top, body.Transform.Position.Y);
        }
        // The peak is v² / 2g = 400 / 19.62, about 20.39. The height on return gets a wider
        // margin, because one step at speed 20 already covers 0.33.
        Assert.Equal(20 * 20 / (2 * 9.81f), top, 0.05f);
        Assert.Equal(0, body.Transform.Position.Y, 0.4f);
    }

    [Fact]
    public void NothingMovesWhilePaused()
    {
        var body = Ball(Vector3.Zero, Vector3.UnitX);
        Clock.Scale = 0;
        // A scale of zero must stop the motion without touching the velocity, so that the body can
        // go on afterwards.
        Step(10);
        Assert.Equal(0, body.Transform.Position.X);
        Assert.Equal(Vector3.UnitX, body.Velocity);
    }

    [Fact]
    public void FallsOnGroundAndRestsThere()
    {
        Floor();
        var body = Ball(new(0, 3, 0), new(2, 0, 0));
        body.UseGravity = true;
        body.AngularVelocity = new(0, 0, 1);
        StepSeconds(3);
        // The centre of a ball of radius 0.5 rests 0.5 above the surface. The spin must come
        // through the landing and the sliding unchanged, so contact with ground may not turn a
        // body.
        Assert.Equal(0.5f, body.Transform.Position.Y, 0.02f);
        Assert.Equal(0, body.Velocity.Y, 0.01f);
        Assert.Equal(new(0, 0, 1), body.AngularVelocity);
    }

    /// <summary>
    /// At speed 200 a body covers 3.3 units in a step, over thirty times the thinnest ground here,
    /// so comparing only the positions before and after a step would miss the hit.
    /// </summary>
    [Theory]
    [InlineData(0f, -60f, 1f)]
    [InlineData(60f, -60f, 1f)]
    [InlineData(30f, -200f, 0.1f)]
    public void AFastBodyDoesNotPassThinGround(float x, float y, float thickness)
    {
        Floor(0, thickness);
        // The varied starting heights make the hit fall at different moments within a step.
        for (var start = 1f; start < 2; start += 0.09f)
        {
            var body = Ball(new(0, start, 0), new(x, y, 0));
            Step(20);
            Assert.Equal(0.5f, body.Transform.Position.Y, 0.03f);
            // The ball goes at once, or the next one would land on it instead of on the ground.
            EngineObject.DestroyNow(body.Object);
        }
    }

    /// <summary>
    /// Floor is made of separate blocks, and a shape pressed down while sliding could catch on the
    /// edge where two of them meet. All three shapes reach 0.5 below their centre in their default
    /// size.
    /// </summary>
    [Theory]
    [InlineData(typeof(SphereCollider))]
    [InlineData(typeof(CapsuleCollider))]
    [InlineData(typeof(BoxCollider))]
    public void SlidesOverTheSeamsOfGround(Type shape)
    {
        Floor();
        var thing = new SceneObject("Thing");
        thing.Transform.Position = new(-50, 0.5f, 0);
        var body = thing.Add<Body>();
        thing.Add(shape);
        for (var i = 0; i < 300; i++)
        {
            // Set anew in each step, since contact takes away the downward part and the body has
            // to keep pressing on the ground.
            body.Velocity = new(20, -3, 0);
            Step();
            Assert.Equal(0.5f, body.Transform.Position.Y, 0.02f);
        }
        // 300 steps at speed 20 make 100 units, from -50 to 50. Catching on seams would cost
        // distance and leave the body short of 45.
        Assert.InRange(body.Transform.Position.X, 45, 50);
    }

    [Fact]
    public void NothingLeavesACaveHoweverItStruggles()
    {
        // Layer 9 meets only layer 0, so the things collide with the cave but not with each other.
        Physics.SolidPairs.Only(9, 0);
        BuildCave();
        Type[] shapes = [typeof(SphereCollider), typeof(CapsuleCollider), typeof(BoxCollider)];
        var things = new Body[60];
        for (var i = 0; i < things.Length; i++)
        {
            things[i] = new SceneObject("Thing") { Layer = 9 }.Add<Body>();
            // The things start side by side from x = -30 to 29 at height 7, between the highest
            // possible hill at 6 and the roof at 8.
            things[i].Transform.Position = new(i - 30, 7, 0);
            things[i].AngularVelocity = new(0, 0, 3);
            things[i].Object.Add(shapes[i % 3]);
        }
        for (var frame = 0; frame < 600; frame++)
        {
            foreach (var thing in things)
                if (Rng.Chance(0.05f)) thing.Velocity = new Vector3(Rng.OnUnitCircle, 0) * 60;
            Step();
            foreach (var thing in things)
            {
                var at = thing.Transform.Position;
                Assert.InRange(at.X, -50, 50);
                // Only the centre is checked: it may not sink below the hill at its own x nor rise
                // above the roof.
                Assert.InRange(at.Y, CaveFloor(at.X), 8);
            }
        }
    }

    /// <summary>100 units of steep hills and narrow valleys below a flat roof.</summary>
    static void BuildCave()
    {
        var cave = new SceneObject("Cave").Add<GroundCollider>();
        cave.AddBlock(new(-51, -9, -2), new(-50, 9, 2));
        cave.AddBlock(new(50, -9, -2), new(51, 9, 2));
        cave.AddBlock(new(-50, 8, -2), new(50, 9, 2));
        // Each pass adds one column 2 units wide. Its top runs straight from the height at its
        // left edge to that at its right edge, so neighbours meet without a gap.
        for (var x = -50f; x < 50; x += 2)
        {
            var (left, right) = (CaveFloor(x), CaveFloor(x + 2));
            cave.AddBlock([
                new(x, -9, -2), new(x, -9, 2), new(x + 2, -9, -2), new(x + 2, -9, 2),
                new(x, left, -2), new(x, left, 2), new(x + 2, right, -2), new(x + 2, right, 2)]);
        }
    }

    static float CaveFloor(float x)
    {
        // Finds the left edge of the column that holds x, then blends the heights of its two
        // edges. For x = 3 the edges are 2 and 4, and the result is halfway between their peaks.
        var left = MathF.Floor(x / 2) * 2;
        return Peak(left) + (Peak(left + 2) - Peak(left)) * (x - left) / 2;

        // The sum stays between -6 and 6, so every column stands above its base at -9 and ends
        // below the roof at 8.
        static float Peak(float x) => MathF.Sin(x * 1.3f) * 3 + MathF.Sin(x * 0.4f) * 3;
    }

    [Theory]
    [InlineData(ForceMode.Force, 3f)]           // 6 / mass 2, for a second
    [InlineData(ForceMode.Acceleration, 6f)]
    [InlineData(ForceMode.VelocityChange, 360f)]
    public void ForcesActOverTheStep(ForceMode mode, float speed)
    {
        var body = Ball(Vector3.Zero);
        body.Mass = 2;
        // A quarter turn about z points the body's own x axis along the world's y axis, so a
        // relative push along x must show up in Velocity.Y alone.
        body.Transform.Rotation = Maths.AngleAxis(90, Vector3.UnitZ);
        for (var i = 0; i < 60; i++)
        {
            // Applied once per step for 60 steps. Force and Acceleration count for the length of
            // the step, while VelocityChange adds the full 6 each time: 60 * 6 = 360.
            body.AddRelativeForce(new(6, 0, 0), mode);
            Step();
        }
        Assert.Equal(speed, body.Velocity.Y, 0.01f * speed);
        Assert.Equal(0, body.Velocity.X, 0.01f);
    }

    [Fact]
    public void ATurningBodyTakesItsPointsAlong()
    {
        var body = Ball(Vector3.Zero, new(1, 0, 0));
        body.AddRelativeTorque(new(0, 0, MathF.PI / 2), ForceMode.VelocityChange);
        // The turn is effective before any step. A point 2 below the centre moves at 2 * π/2 = π
        // along x, plus the body's own speed of 1.
        Assert.Equal(MathF.PI + 1, body.VelocityAt(new(0, -2, 0)).X, 0.001f);
        Step(60);
        Assert.Equal(90, body.Transform.Euler.Z, 0.1f);
    }

    [Fact]
    public void ABodyTurnsAboutItsCentreOfMass()
    {
        var body = Ball(Vector3.Zero);
        body.CentreOfMass = new(1, 0, 0);
        body.AngularVelocity = new(0, 0, MathF.PI);
        // Half a turn about the centre of mass at (1, 0, 0) carries the body's origin from x = 0
        // to x = 2.
        Step(60);
        Assert.Equal(2, body.Transform.Position.X, 0.01f);
        Assert.Equal(0, body.Transform.Position.Y, 0.01f);
    }

    [Fact]
    public void DragSlowsAndAConstantForcePushesOn()
    {
        var body = Ball(Vector3.Zero, new(10, 0, 0));
        body.Drag = 1;
        StepSeconds(1);
        // Drag has to decay exponentially: multiplying by 1 - 1/60 in each step would give 3.65
        // instead of 3.68 and miss the tolerance.
        Assert.Equal(10 / MathF.E, body.Velocity.X, 0.01f);
        body.Object.Add<ConstantForce>().Force = new(0, 4, 0);
        StepSeconds(10);
        // The speed settles where drag cancels the push: force 4 / (mass 1 * drag 1) = 4.
        Assert.Equal(4, body.Velocity.Y, 0.1f);
    }

    [Fact]
    public void LockedAxesStayUntilFreed()
    {
        var body = Ball(new(0, 0, 1), new(1, 1, 1));
        Step(60);
        // The body had a speed of 1 along z as well, yet z stays at 1: that axis is locked by
        // default.
        Assert.Equal(new Vector3(1, 1, 1), Rounded(body.Transform.Position));
        // Replaces the default lock instead of adding to it, so z is free from here on and y is
        // held.
        body.Locked = Axes.Y;
        body.Velocity = new(1, 1, 1);
        Step(60);
        Assert.Equal(new Vector3(2, 1, 2), Rounded(body.Transform.Position));

        static Vector3 Rounded(Vector3 v) => new(MathF.Round(v.X, 2), MathF.Round(v.Y, 2), MathF.Round(v.Z, 2));
    }

    [Fact]
    public void AFrozenBodyKeepsItsVelocitiesForLater()
    {
        var body = Ball(Vector3.Zero, new(3, 0, 0));
        body.AngularVelocity = new(0, 2, 0);
        // While kinematic, the body neither moves by its velocity nor loses it. Once released, 10
        // steps at speed 3 carry it 0.5.
        body.Kinematic = true;
        body.Get<Collider>()!.Enabled = false;
        Step(10);
        Assert.Equal(Vector3.Zero, body.Transform.Position);
        body.Kinematic = false;
        body.Get<Collider>()!.Enabled = true;
        Step(10);
        Assert.Equal(0.5f, body.Transform.Position.X, 0.001f);
        Assert.Equal(new(0, 2, 0), body.AngularVelocity);
    }

    /// <summary>
    /// The two go on together with the momentum shared: 10 * 1 / (1 + mass). For a mass of 1000
    /// that is 0.00999.
    /// </summary>
    [Theory]
    [InlineData(1f, 5f)]       // equal masses meet: both go on at half the speed
    [InlineData(0f, 10f)]      // without mass it is brushed aside
    [InlineData(1000f, 0.01f)]
    public void MassDecidesWhoGivesWay(float mass, float speed)
    {
        var runner = Ball(Vector3.Zero, new(10, 0, 0));
        var other = Ball(new(1.5f, 0, 0));
        other.Mass = mass;
        Step(10);
        Assert.Equal(speed, runner.Velocity.X, 0.01f);
        Assert.Equal(speed, other.Velocity.X, 0.01f);
    }

    [Fact]
    public void IsPushedOutNoFasterThanAllowed()
    {
        Floor(0, 10);
        var body = Ball(new(0, -1.5f, 0));
        body.MaxDepenetrationSpeed = 2;
        // Half a second at no more than 2 units a second lifts the ball by 1, from -1.5 to -0.5.
        // The push must not show up as velocity, or the ball would fly on after leaving the
        // ground.
        Step(30);
        Assert.Equal(-0.5f, body.Transform.Position.Y, 0.01f);
        Assert.Equal(Vector3.Zero, body.Velocity);
        Step(60);
        Assert.Equal(0.5f, body.Transform.Position.Y, 0.02f);
    }

    [Fact]
    public void WhatTheGameMovesMeetsOthersInTheNextStep()
    {
        Floor();
        var body = Ball(new(0, 50, 0));
        body.UseGravity = true;
        Step(5);
        // The game sets the ball down on the ground after it has picked up speed falling. If the
        // step still looked for contacts around the old place, the ball would sink and keep
        // falling.
        body.Transform.Position = new(5, 0.5f, 0);
        Step();
        Assert.Equal(0.5f, body.Transform.Position.Y, 0.01f);
        Assert.Equal(0, body.Velocity.Y, 0.01f);
    }

    [Fact]
    public void ACageHangsFromItsBoat()
    {
        var boat = Ball(new(0, 10, 0), kinematic: true);
        var cage = Ball(new(3, 10, 0));
        cage.UseGravity = true;
        cage.Drag = 0.5f;
        // No length is given, so the rope has to keep the 3 units that lie between boat and cage
        // at the start.
        var rope = cage.Object.Add<DistanceJoint>();
        rope.Other = boat;
        for (var i = 0; i < 1200; i++)
        {
            Step();
            Assert.InRange((rope.End - rope.Start).Length(), 2.9f, 3.02f);
        }
        // After 20 seconds drag has ended the swinging, and the cage hangs straight down, 3 below
        // the boat at 10.
        Assert.Equal(7, cage.Transform.Position.Y, 0.02f);

        for (var i = 0; i < 60; i++)
        {
            boat.Transform.Position += new Vector3(0, 0.1f, 0);
            Step();
        }
        Assert.Equal(13, cage.Transform.Position.Y, 0.15f);
        // A jump of 100 must bring the cage along within two steps, to about 113, without turning
        // that distance into speed.
        boat.Transform.Position += new Vector3(0, 100, 0);
        Step(2);
        Assert.InRange(cage.Transform.Position.Y, 112, 116);
        Assert.InRange(cage.Velocity.Length(), 0, 10);
    }

    [Fact]
    public void TheSameStartGivesTheSameCollisionsInTheSameOrder()
    {
        // Equal lists also require Reset to start the random numbers over, since positions and
        // speeds are drawn from Rng.
        var first = Collide();
        Engine.Reset();
        Assert.Equal(first, Collide());
        // Guards against two lists that agree only because hardly anything happened.
        Assert.True(first.Count > 100);

        static List<string> Collide()
        {
            Physics.SolidPairs.Only(1, 0, 1);
            Floor();
            var news = new List<string>();
            for (var i = 0; i < 60; i++)
            {
                var ball = Ball(new(Rng.Range(-5f, 5f), 1 + i * 0.3f, 0), new(Rng.Range(-9f, 9f), 0, 0), layer: 1);
                ball.UseGravity = true;
                ball.Get<Collider>()!.IsTrigger = i % 5 == 0;
                // A different name for each ball lets the comparison notice a changed order.
                ball.Object.Name = $"{i}";
                ball.Object.Add<ContactReporter>().news = news;
            }
            StepSeconds(1);
            return news;
        }
    }

    sealed class ContactReporter : Component
    {
        public List<string> news = [];
        /// <summary>
        /// The text includes the contact point, so a difference in place counts as well as one in
        /// order.
        /// </summary>
        protected internal override void OnContactBegin(Contact contact) => news.Add($"{Name} hits {contact.Other.Name} at {contact.Points[0]}");
        protected internal override void OnTriggerEnter(Collider other) => news.Add($"{Name} meets {other.Name}");
        protected internal override void OnTriggerExit(Collider other) => news.Add($"{Name} leaves {other.Name}");
    }

    [Fact]
    public void AResetLetsGoOfEverything()
    {
        var trace = Leave();
        Engine.Reset();
        GC.Collect();
        Assert.False(trace.IsAlive);

        // A function of its own, so that the test method holds no reference to body or collider
        // when the garbage is collected. The steps let the engine record a contact first, which
        // Reset must forget too.
        static WeakReference Leave()
        {
            Floor();
            var body = Ball(new(0, 0.5f, 0), -Vector3.UnitY);
            Step(3);
            return new WeakReference(body.Get<Collider>());
        }
    }
}
