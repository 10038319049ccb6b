/*
 * Checks the rules of raising events: listeners may change the list while it is being told,
 * arguments are wiped afterwards, and repeated raising costs no memory. Each test registers its
 * own listeners on the shared manager and raises through it.
 */
namespace Brinefang.Tests;

public sealed class RixEventsTests : EngineTest
{
    static RixEventManager<RixEvents> Events => RixEventManager<RixEvents>.Instance;

    [Fact]
    public void Listeners_may_leave_and_raise_while_they_are_told()
    {
        var heard = new List<string>();
        void Once(RixEvents _, object?[]? with)
        {
            heard.Add($"once {with![0]}");
            // Has to leave before raising again, or it would call itself without end. The inner
            // event therefore reaches only Always, and it is finished before Always hears the
            // outer one.
            Events.DeregisterEvent(RixEvents.GiftExchangeFailed, Once);
            Events.TriggerEvent(RixEvents.GiftExchangeFailed, "inner");
        }
        void Always(RixEvents _, object?[]? with) => heard.Add($"always {with![0]}");

        Events.RegisterEvent(RixEvents.GiftExchangeFailed, Once);
        Events.RegisterEvent(RixEvents.GiftExchangeFailed, Once);   // counts once
        Events.RegisterEvent(RixEvents.GiftExchangeFailed, Always);
        Events.TriggerEvent(RixEvents.GiftExchangeFailed, "outer");
        Assert.Equal(["once outer", "always inner", "always outer"], heard);

        Events.DeregisterEvent(RixEvents.GiftExchangeFailed, Always);
        Assert.Empty(Events.GetRegisteredEvents());
    }

    [Fact]
    public void Arguments_end_with_the_event_even_when_a_listener_fails()
    {
        object?[]? kept = null;
        Events.RegisterEvent(RixEvents.RefreshRechargeUI, (_, with) =>
        {
            kept = with;
            if (with is not null) throw new InvalidOperationException();
        });
        Assert.Throws<InvalidOperationException>(() => Events.TriggerEvent(RixEvents.RefreshRechargeUI, 1, 2));
        // The listener kept the array itself, and its two places are emptied although the listener
        // threw. Arguments needed later must be copied out.
        Assert.Equal([null, null], kept!);
        Events.TriggerEvent(RixEvents.RefreshRechargeUI, null);
        Assert.Null(kept);
    }

    [Fact]
    public void Raising_an_event_allocates_nothing()
    {
        var heard = 0;
        Events.RegisterEvent(RixEvents.GiftExchangeSucceeded, (_, _) => heard++);
        // The first raise may still allocate, so it comes before the measuring and makes the count
        // 101.
        Events.TriggerEvent(RixEvents.GiftExchangeSucceeded, "pack");
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++) Events.TriggerEvent(RixEvents.GiftExchangeSucceeded, "pack");
        Assert.Equal((101, before), (heard, GC.GetAllocatedBytesForCurrentThread()));
    }
}
