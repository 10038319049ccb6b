/*
 * Checks how values tell their observers of a change. A subject calls its Changed handlers,
 * gathers the transitions they add and returns one transition for the caller to begin; a view
 * joins a subject through its Model property. The list subject and the event listeners are checked
 * by writing what is heard into a string, so that both the order and the number of calls are
 * compared.
 */
namespace Brinefang.Tests;

public class ObserverTests : EngineTest
{
    class Listener(Action heard) : IEventListener<string>
    {
        public void EventFired(string eb) => heard();
    }

    [Fact]
    public void New_observer_starts_from_the_present_value()
    {
        var subject = new Subject<int>(7);
        var heard = new List<(int, int, bool)>();
        // Subscribing alone calls the handler once, with Initialising set and the present value as
        // both old and new. Setting an equal value is told too, hence (7, 7, false).
        subject.Changed += (_, args) => heard.Add((args.OldValue, args.NewValue, args.Initialising));
        subject.SetValue(7).Begin();
        subject.SetValue(9).Begin();
        Assert.Equal([(7, 7, true), (7, 7, false), (7, 9, false)], heard);
        Assert.Equal(9, subject);
    }

    [Fact]
    public void Change_returns_what_observers_contribute()
    {
        var subject = new Subject<bool>(false);
        Assert.IsType<NullTransition>(subject.SetValue(true));
        NullTransition a = new(), b = new();
        // The handler already runs while it is being added, so that call gets a throwaway
        // transition and a comes in with a real change.
        subject.Changed += (_, args) => args.Transitions.Add(args.Initialising ? new NullTransition() : a);
        Assert.Same(a, Assert.Single(Assert.IsType<SerialTransition>(subject.SetValue(false)).Transitions));
        subject.Changed += (_, args) => args.Transitions.Add(args.Initialising ? new NullTransition() : b);
        var both = Assert.IsType<ParallelTransition>(Assert.IsType<SerialTransition>(subject.SetValue(true)).Transitions[0]);
        Assert.Equal([a, b], both.Transitions);
    }

    [Fact]
    public void Events_reach_late_listeners_and_are_silent_in_event_runs()
    {
        var events = new ListEventListener<string>();
        var heard = "";
        Listener leaves = null!;
        var late = new Listener(() => heard += "late ");
        leaves = new Listener(() => { heard += "leaves "; events.RemoveListener(leaves); events.AddListener(late); });
        events.AddListener(leaves);
        // The repeated add has no effect. During "a" the listener leaves and late joins, so next
        // slides into the place already passed and is first heard at "b".
        events.AddListener(leaves);
        events.AddListener(new Listener(() => heard += "next "));
        events.EventFired("a");
        Assert.Equal("leaves late ", heard);
        events.EventFired("b");
        Assert.Equal("leaves late next late ", heard);
        RunKind.Now = new CleanUpRun();
        events.EventFired("c");
        Assert.Equal("leaves late next late ", heard);
    }

    [Fact]
    public void List_tells_before_it_changes()
    {
        var list = new ListSubject<string>();
        var told = "";
        list.ItemAdded += (_, args) => told += $"+{args.Item}{list.Count}";
        list.ItemRemoved += (_, args) => told += $"-{args.Item}{list.Count}";
        list.Add("a");
        list.Insert(0, "b");
        // A missing item is still announced as removed, with the count at 2, while RemoveAt and
        // Clear add nothing to the text.
        Assert.False(((ICollection<string>)list).Remove("c"));
        list.RemoveAt(0);
        list.Clear();
        Assert.Equal("+a0+b1-c2", told);
    }

    [Fact]
    public void View_follows_its_model_and_lets_it_go()
    {
        var view = new SceneObject("view").Add<Number>();
        Subject<float> a = new(10), b = new(3);
        view.Model = a;
        Assert.Equal(10, view.Shown);
        view.instantWhenDecreasing = true;
        view.tweenDuration = 0.5f;
        a.SetValue(4).Begin();
        Assert.Equal(4, view.Shown);
        a.SetValue(9).Begin();
        StepSeconds(0.25f);
        // The fall from 10 to 4 was instant, but the rise from 4 to 9 takes 0.5 seconds; halfway,
        // an even tween stands at 6.5.
        Assert.InRange(view.Shown, 5, 8);

        view.Model = b;
        Assert.Null(a.View);
        Assert.False(a.HasChangedListener);
        Assert.Same(view, b.View);
        EngineObject.DestroyNow(view.Object);
        Assert.False(b.HasChangedListener);
    }

    class Number : FloatView
    {
        public float Shown => m_currentValue;
    }

    [Fact]
    public void Object_shows_while_its_value_is_true()
    {
        var observer = new SceneObject("lamp").Add<ActivateBoolObserver>();
        Assert.False(observer.Object.Active);
        var lit = new Subject<bool>(true);
        observer.Model = lit;
        Assert.True(observer.Object.Active);
        lit.SetValue(false).Begin();
        Assert.False(observer.Object.Active);
    }
}
