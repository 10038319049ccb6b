/*
 * Checks when triggers report enter, stay and exit, and to whom. Zone makes a trigger without a
 * body, Ball supplies the visitor, and a Diary on either side notes the calls in order. Objects
 * are moved by setting their transforms between steps, and the reports come with the step that
 * follows. Whatever ends an overlap, be it moving away, switching off, destroying or ignoring, has
 * to produce one exit.
 */
namespace Keel.Tests;

public class TriggerTests : PhysicsTest
{
    static SphereCollider Zone(Vector3 at, float radius = 1)
    {
        var zone = new SceneObject("Zone").Add<SphereCollider>();
        zone.Transform.Position = at;
        zone.Radius = radius;
        zone.IsTrigger = true;
        return zone;
    }

    public enum Kind { Dynamic, Kinematic, NoBody }

    [Theory]
    [InlineData(Kind.Dynamic, Kind.NoBody)]
    [InlineData(Kind.Kinematic, Kind.NoBody)]
    [InlineData(Kind.NoBody, Kind.NoBody)]
    [InlineData(Kind.NoBody, Kind.Kinematic)]
    [InlineData(Kind.Kinematic, Kind.Kinematic)]
    [InlineData(Kind.Kinematic, Kind.Dynamic)]
    public void TellsBothSidesOfEveryKindOfBody(Kind ballKind, Kind zoneKind)
    {
        var zone = Zone(Vector3.Zero);
        if (zoneKind != Kind.NoBody) zone.Object.Add<Body>().Kinematic = zoneKind == Kind.Kinematic;
        var inZone = zone.Object.Add<Diary>();
        var ball = Ball(new(5, 0, 0), kinematic: ballKind == Kind.Kinematic);
        // Removes the body component alone. The object and its collider stay and are used below.
        if (ballKind == Kind.NoBody) EngineObject.DestroyNow(ball);
        var inBall = ball.Object.Add<Diary>();
        Step(2);
        Assert.Equal(["start"], inZone.lines);

        // The radii add up to 1.5, so at 1.4 the two just overlap. Three steps there give one
        // enter and two stays. After the move away there is one exit, then silence.
        ball.Object.Transform.Position = new(1.4f, 0, 0);
        Step(3);
        ball.Object.Transform.Position = new(5, 0, 0);
        Step(3);
        Assert.Equal(["start", "enter Ball", "stay Ball", "stay Ball", "exit Ball"], inZone.lines);
        Assert.Equal(["start", "enter Zone", "stay Zone", "stay Zone", "exit Zone"], inBall.lines);
    }

    /// <summary>
    /// Takes the values from the enum, so a new way to leave is tested as soon as it is added,
    /// though it also needs its case in the switch.
    /// </summary>
    public static TheoryData<Leaving> WaysToLeave => new(Enum.GetValues<Leaving>());

    public enum Leaving { ColliderOff, ObjectOff, Destroyed, DestroyedNow, ZoneOff, ZoneDestroyed, ZoneSolid, Ignored }

    [Theory]
    [MemberData(nameof(WaysToLeave))]
    public void WhoeverGoesTheOtherHearsOfTheExit(Leaving how)
    {
        var zone = Zone(Vector3.Zero);
        var ball = Ball(new(0.5f, 0, 0), kinematic: true);
        var (inZone, inBall) = (zone.Object.Add<Diary>(), ball.Object.Add<Diary>());
        Step(2);
        switch (how)
        {
            case Leaving.ColliderOff: ball.Get<Collider>()!.Enabled = false; break;
            case Leaving.ObjectOff: ball.Object.SetActive(false); break;
            case Leaving.Destroyed: EngineObject.Destroy(ball.Object); break;
            case Leaving.DestroyedNow: EngineObject.DestroyNow(ball.Object); break;
            case Leaving.ZoneOff: zone.Object.SetActive(false); break;
            case Leaving.ZoneDestroyed: EngineObject.Destroy(zone); break;
            case Leaving.ZoneSolid: zone.IsTrigger = false; break;
            case Leaving.Ignored: zone.Ignore(ball.Get<Collider>()!); break;
        }
        Step(3);
        // An object that was switched off isn't expected to hear of its own exit. One that was
        // destroyed is, so its Diary is checked as well.
        if (how != Leaving.ZoneOff) Assert.Equal(1, inZone.Count("exit Ball"));
        if (how != Leaving.ObjectOff) Assert.Equal(1, inBall.Count("exit Zone"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ATriggerGrowsIntoARestingBody(bool byScale)
    {
        var blast = Zone(Vector3.Zero);
        var ball = Ball(new(5, 0, 0), kinematic: true).Object.Add<Diary>();
        Step(5);
        // Either way the radius becomes 4.6, which reaches the ball's near side at 4.5. The ball
        // has not moved for five steps, so the change in the zone alone must bring the two
        // together.
        if (byScale) blast.Transform.LocalScale = new(4.6f);
        else blast.Radius = 4.6f;
        Step();
        Assert.Equal(["start", "enter Zone"], ball.lines);
    }

    [Fact]
    public void ItsOwnLayerTableDecidesWhoIsTold()
    {
        // The solid table doesn't let the fish meet layer 19. It hears of the zone all the same,
        // because triggers go by their own table.
        Physics.SolidPairs.Only(9, 0);
        Physics.TriggerPairs.Only(19, 9);
        var breath = Zone(Vector3.Zero);
        breath.Object.Layer = 19;
        var fish = Ball(Vector3.Zero, layer: 9).Object.Add<Diary>();
        var shark = Ball(Vector3.Zero, layer: 8).Object.Add<Diary>();
        Step(2);
        Assert.Equal(1, fish.Count("enter Zone"));
        Assert.Equal(["start"], shark.lines);
    }

    [Fact]
    public void FixedThingsAndPartsOfOneBodyDoNotEnterEachOther()
    {
        // The zone overlaps the ground, but neither has a body. The mouth overlaps the ball of the
        // shark, whose body it shares. Neither pair may report anything.
        Floor();
        var zone = Zone(Vector3.Zero).Object.Add<Diary>();
        var shark = Ball(new(20, 5, 0));
        var mouth = new SceneObject("Mouth", shark.Object).Add<SphereCollider>();
        mouth.IsTrigger = true;
        var inShark = shark.Object.Add<Diary>();
        Step(3);
        Assert.Equal(["start"], zone.lines);
        Assert.Equal(["start"], inShark.lines);
    }

    [Fact]
    public void LeavesTheOldZoneBeforeItEntersTheNext()
    {
        Zone(Vector3.Zero).Object.Name = "West";
        Zone(new(10, 0, 0)).Object.Name = "East";
        var ball = Ball(Vector3.Zero, kinematic: true);
        var diary = ball.Object.Add<Diary>();
        Step(1);
        ball.Transform.Position = new(10, 0, 0);
        // Exit and enter fall in the same step here. Going back again swaps the two zones, so an
        // order that merely followed their creation would fail.
        Step(1);
        ball.Transform.Position = Vector3.Zero;
        Step(1);
        Assert.Equal(["start", "enter West", "exit West", "enter East", "exit East", "enter West"], diary.lines);
    }
}
