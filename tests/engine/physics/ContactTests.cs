/*
 * Checks what components are told when solid colliders meet, and which colliders meet at all.
 * Diary, from PhysicsTest, notes the calls on each side as text, and the tests compare those lines
 * and the values of the last contact begun. Balls fly without gravity unless a test turns it on,
 * so the time of impact follows from distance and speed. LayerTableTests checks the same pair
 * tables when they are read from authored content.
 */
namespace Keel.Tests;

public class ContactTests : PhysicsTest
{
    [Fact]
    public void BothSidesHearOfAContactFromTheirPointOfView()
    {
        var ground = Floor().Object.Add<Diary>();
        var body = Ball(new(0, 2, 0), new(1, -6, 0));
        var ball = body.Object.Add<Diary>();
        Step(30);
        Assert.Equal(1, ball.Count("begin Ground"));
        // The normal points from the other collider towards the one being told, so the two sides
        // get opposite normals.
        Assert.Equal(Vector3.UnitY, ball.normal);
        Assert.Equal(new(1, -6, 0), ball.before);
        // Relative velocity is the other's minus one's own: 0 - (1, -6, 0) for the ball, and the
        // reverse for the ground.
        Assert.Equal(new(-1, 6, 0), ball.relative);
        Assert.Equal(-Vector3.UnitY, ground.normal);
        Assert.Equal(Vector3.Zero, ground.before);
        Assert.Equal(new(1, -6, 0), ground.relative);

        var touching = ball.lines.Count;
        Step(20);
        // A lasting contact is reported exactly once per step.
        Assert.Equal(touching + 20, ball.lines.Count);
        Assert.Equal("touch Ground", ball.lines[^1]);
        body.Velocity = new(0, 5, 0);
        Step(5);
        Assert.Equal("end Ground", ball.lines[^1]);
        Assert.Equal("end Ball", ground.lines[^1]);
    }

    [Fact]
    public void AChildColliderReportsToItsBodyToo()
    {
        Floor();
        var body = Ball(new(0, 3, 0), new(0, -10, 0));
        var horn = new SceneObject("Horn", body.Object);
        // The horn reaches 1.5 below the body's centre and the ball only 0.5, so the horn alone
        // touches the ground. Both objects must be told, with the horn's collider as their own.
        horn.Transform.LocalPosition = new(0, -1, 0);
        var tip = horn.Add<SphereCollider>();
        var (onBody, onHorn) = (body.Object.Add<OwnColliders>(), horn.Add<OwnColliders>());
        Step(20);
        Assert.Equal([tip], onBody.own);
        Assert.Equal([tip], onHorn.own);
    }

    sealed class OwnColliders : Component
    {
        public readonly List<Collider> own = [];
        protected internal override void OnContactBegin(Contact contact) => own.Add(contact.Own);
    }

    /// <summary>Creatures can't leave their plane, so nothing may push them along it instead.</summary>
    [Fact]
    public void WhatLiesBehindABodyPushesItAsideNoFasterThanAnythingElse()
    {
        Ball(new(0, 0, 0.4f), kinematic: true);
        // The balls overlap almost wholly along z, where the body is locked, so only the tiny
        // offset in x gives a way out. Getting clear along x takes about 0.9 units, which must not
        // happen in one leap.
        var body = Ball(new(0.0005f, 0, 0));
        Step();
        Step();
        // Two steps at the greatest allowed speed, with 5% to spare. The lower bound makes sure
        // that the body is pushed at all.
        Assert.InRange(body.Transform.Position.X, 0.01f, 2.1f * body.MaxDepenetrationSpeed * Clock.Step);
    }

    [Fact]
    public void LayersAndIgnoredPairsPassThroughEachOther()
    {
        Physics.SolidPairs[3, 0] = false;
        var ground = Floor();
        var ghost = Ball(new(0, 1, 0), new(0, -10, 0), layer: 3);
        var friend = Ball(new(5, 1, 0), new(0, -10, 0));
        var stranger = Ball(new(10, 1, 0), new(0, -10, 0));
        ground.Ignore(friend.Get<Collider>()!);
        Step(60);
        // Nothing stops the ghost or the friend: 1 - 10 = -9 after a second. The ghost passes by
        // its layer, the friend by an ignored pair of colliders.
        Assert.Equal(-9, ghost.Transform.Position.Y, 0.1f);
        Assert.Equal(-9, friend.Transform.Position.Y, 0.1f);
        Assert.Equal(0.5f, stranger.Transform.Position.Y, 0.1f);
    }

    [Fact]
    public void StartComesFirstAndDisabledComponentsListen()
    {
        Floor();
        new SceneObject("Maker").Add<MakesBallInPhysicsStep>();
        var sleeper = Ball(new(5, 0.5f, 0), new(0, -1, 0)).Object.Add<Diary>();
        sleeper.Enabled = false;
        Step(4);
        var made = Scenes.Find("Made")!.Get<Diary>()!;
        // The ball is made during a physics step and touches the ground from the outset, yet its
        // start must come before its first contact.
        Assert.Equal(["start", "begin Ground", "touch Ground"], made.lines[..3]);
        Assert.Contains("begin Ground", sleeper.lines);
    }

    sealed class MakesBallInPhysicsStep : Component
    {
        bool done;

        protected internal override void OnPhysicsStep()
        {
            // The call comes in every step, and a second ball in the same place would disturb the
            // first.
            if (done) return;
            done = true;
            var body = Ball(new(0, 0.5f, 0), new(0, -1, 0));
            body.Object.Name = "Made";
            body.Object.Add<Diary>();
        }
    }

    [Fact]
    public void BodiesKnowAFloorFromAWallAndACeiling()
    {
        var walls = new SceneObject("Walls").Add<GroundCollider>();
        walls.AddBlock(new(5, -10, -1), new(7, 10, 1));
        // A wedge whose underside rises from (-10, 5) to (10, 8). The normal facing down from that
        // slope is (3, -20), made unit length.
        walls.AddBlock([new(-10, 5, -1), new(-10, 5, 1), new(10, 8, -1), new(10, 8, 1), new(0, 20, -1), new(0, 20, 1)]);
        var right = Ball(Vector3.Zero, new(20, 0, 0)).Object.Add<Diary>();
        var up = Ball(new(-2, 0, 0), new(0, 20, 0)).Object.Add<Diary>();
        Step(30);
        Assert.Equal(-Vector3.UnitX, right.normal);
        Assert.True(Vector3.Dot(up.normal, Vector3.Normalize(new(3, -20, 0))) > 0.999f);
    }
}

/// <summary>
/// Writes layer names and a collision table as content, then reads the pairs that result. A layer
/// with an entry meets only what its list or another's names, and the order of the two layers
/// doesn't matter.
/// </summary>
public class LayerTableTests : ContentTest
{
    [Fact]
    public void TheAuthoredTableSaysWhoMeets()
    {
        Write("layers.doc.json", """{ "Ground": 0, "Shark": 8, "Fish": 9, "Ghost": 27 }""");
        Write("collisions.doc.json", """{ "solid": { "Shark": ["Ground"], "Fish": ["Fish"], "Ghost": [] } }""");
        Assert.True(Physics.SolidPairs[0, 8]);
        Assert.True(Physics.SolidPairs[9, 9]);
        Assert.True(Physics.SolidPairs[0, 5]);     // neither is named
        Assert.False(Physics.SolidPairs[8, 9]);
        // An empty list means that the layer meets nothing, not that it falls back to the default.
        Assert.False(Physics.SolidPairs[27, 0]);
        // The "solid" lists leave the trigger table alone.
        Assert.True(Physics.TriggerPairs[8, 9]);
    }
}
