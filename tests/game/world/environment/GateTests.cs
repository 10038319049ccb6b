/*
 * Sets gates over or beside the shark and checks who gets through, what it costs and how the lamps
 * show the wait. The clock reads the field now, so tests skip a cooldown by adding to it, whereas
 * staying in a gate and travelling need stepped frames. The constructor lays out two small seas as
 * destinations and owns a reef shark of level 8, which is just enough for the Arctic. Gates made
 * by Gate share one name, under which their time lock is also found.
 */
using Area = Brinefang.AreaTransitionManager.Area;

namespace Brinefang.Tests;

/// <summary>Who may go through a gate, when, and what it shows.</summary>
public sealed class GateTests : RunFixture
{
    static readonly DateTime Noon = new(2030, 5, 1, 12, 0, 0, DateTimeKind.Utc);

    DateTime now = Noon;

    static AreaTransitionManager Areas => AreaTransitionManager.Instance!;
    static Player Shark => GameLogic.ms_player;

    public GateTests()
    {
        Clock.Zone = TimeZoneInfo.Utc;
        // The lambda reads the field at each call, so adding to now takes effect without setting
        // the clock again.
        Clock.DeviceUtc = () => now;
        Load();
        Shark.Object.SetActive(true);
        foreach (var (area, left) in new[] { (Area.Arctic, 3000), (Area.Titanic, 4000) }) AddSea(area, left);
        StepSeconds(2);   // until the save has been read
        Own(SharkType.reef, level: 8);
    }

    static void AddSea(Area area, float left)
    {
        var sea = new SceneObject($"{area}");
        // Inactive until area and plan are set, so that the ground does not start without them.
        sea.SetActive(false);
        (sea.Add<SeaGround>().m_area, sea.Get<SeaGround>()!.m_plan) =
            (area, new SeaPlan { left = left, right = left + 100, bottom = -60, top = 30, floor = -50 });
        sea.SetActive(true);
    }

    static void Own(SharkType shark, int level = 1)
    {
        var progress = King._Instance._SharkStats.GetStats(shark).m_progress;
        (progress.playLocked, progress.sizeLevel) = (false, level);
    }

    static void GiveTickets(int number) =>
        App.ms_InventoryManager.TheInventory.AddItem(new Inventory.Item { m_name = "Titanic Ticket", m_quantity = number });

    /// <summary>Around the shark, or so many units beside it.</summary>
    static T Gate<T>(Area to, float aside = 0, string template = "timeLockedGate") where T : AreaTransitionPortal
    {
        // The callback sets name and destination before the copy comes to life. The name matters:
        // a lock made beforehand for PF_TestPortal is the one this gate takes up.
        var gate = Content.Load<SceneObject>($"Prefabs/Gates/{template}")!.Instantiate(position: Shark.position + new Vector3(aside, 0, 9), before: made =>
        {
            made.Name = "PF_TestPortal";
            made.Get<T>()!.m_areaTransitionDestination = to;
        });
        return gate.Get<T>()!;
    }

    static int LampsLit(AreaTransitionPortal gate)
    {
        var look = gate.Get<GateLook>()!;
        return look.m_cooldownIndicators.Count(lamp => lamp.SharedMaterial == look.m_cooldownIndicatorOnMaterial);
    }

    [Fact]
    public void A_gate_takes_in_who_stays_and_then_rests()
    {
        var gate = Gate<TimeLockedAreaTransitionPortal>(Area.Arctic);
        // Here 0.6 seconds is too short a stay. The gate is moved away instead of the shark, and
        // the two seconds that follow show that leaving calls the passage off.
        StepSeconds(0.6f);
        gate.Transform.Position += new Vector3(20, 0, 0);
        StepSeconds(2);
        Assert.Equal(Area.MainMap, Areas.currentArea);

        gate.Transform.Position -= new Vector3(20, 0, 0);
        StepSeconds(4.5f);
        Assert.Equal(Area.Arctic, Areas.currentArea);
        Assert.True(gate.TimeLock.IsLocked());

        // Half the wait lights 4 of the 8 lamps. The extra minute is into the fifth, which may be
        // on or off at the moment of counting, hence 4 to 5.
        now += gate.TimeLock.CooldownDuration / 2 + TimeSpan.FromMinutes(1);   // half of the lamps, and the next one blinks
        StepSeconds(2);
        Assert.InRange(LampsLit(gate), 4, 5);
        now += gate.TimeLock.CooldownDuration;
        StepSeconds(2);
        Assert.Equal(8, LampsLit(gate));
    }

    /// <summary>
    /// The kind of shark counts before its level: a reef shark needs level 8, while a mako will do
    /// at level 1.
    /// </summary>
    [Theory]
    [InlineData(SharkType.reef, 7, false)]
    [InlineData(SharkType.reef, 8, true)]
    [InlineData(SharkType.mako, 1, true)]
    public void Gates_ask_for_the_largest_shark_that_is_owned(SharkType owned, int level, bool open)
    {
        // Takes back the level 8 from the constructor, or the mako case would pass because of the
        // reef shark.
        Own(SharkType.reef, level: 1);
        Own(owned, level);
        var gate = Gate<AreaTransitionPortal>(Area.Arctic, aside: 50, "gate");
        Step(2);
        Assert.Equal((open, open), (gate.IsPortalUnlockedForShark(), gate.triggerBossCam!.Enabled));   // the camera shows open ones
    }

    [Fact]
    public void A_ticket_opens_the_ship_early_and_only_then_is_spent()
    {
        Own(SharkType.mako);
        GiveTickets(2);
        var gate = Gate<TimeLockedAreaTransitionPortal>(Area.Titanic);
        StepSeconds(4.5f);
        Assert.Equal(Area.Titanic, Areas.currentArea);
        // The lock was open on the first passage, so both tickets are still there; that passage
        // then locked the gate.
        Assert.Equal(2, App.ms_InventoryManager.GetItemQuantity("Titanic Ticket"));

        Areas.EnterArea(Area.MainMap);
        // The shark need not be back where it started, so the gate is brought to it. The clock has
        // not moved, so the lock still holds and this passage costs one ticket.
        gate.Transform.Position = Shark.position;
        StepSeconds(4.5f);
        Assert.Equal(Area.Titanic, Areas.currentArea);
        Assert.Equal(1, App.ms_InventoryManager.GetItemQuantity("Titanic Ticket"));
    }

    [Fact]
    public void A_gate_to_nowhere_stays_shut_says_so_once_and_keeps_the_ticket()
    {
        Own(SharkType.mako);
        GiveTickets(1);
        Areas.m_areaTransitions.RemoveAll(static one => one.area == Area.Titanic);
        // Locked before the gate exists, so a passage would need the ticket, and the test can see
        // that a gate without a destination does not take it.
        PortalLocks.GetTimeLockForPortal("PF_TestPortal", TimeSpan.FromHours(1), overrideExistingCooldown: false).Lock();
        ExpectError("PF_TestPortal leads nowhere: Titanic");
        var gate = Gate<TimeLockedAreaTransitionPortal>(Area.Titanic);
        for (var visit = 0; visit < 2; visit++)
        {
            StepSeconds(3);
            // The first round adds 30 and puts the gate aside after three seconds; the second adds
            // 30 - 60 = -30 and brings it back over the shark for one second. That makes two
            // visits, but one error is expected.
            gate.Transform.Position += new Vector3(30 - 60 * visit, 0, 0);
            StepSeconds(1);
        }
        Assert.Equal(Area.MainMap, Areas.currentArea);
        Assert.Equal(0, LampsLit(gate));
        Assert.Equal(1, App.ms_InventoryManager.GetItemQuantity("Titanic Ticket"));
    }
}
