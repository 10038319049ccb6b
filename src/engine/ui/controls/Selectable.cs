using System.Numerics;

namespace Keel;

public enum ControlState { Normal, Highlighted, Pressed, Selected, Disabled }

[Flags]
public enum Transition { None = 0, Color = 1, Sprite = 2, Tween = 4 }

public enum Navigation
{
    None,

    /// <summary>To the one that is named for that direction and answers, else to the nearest one.</summary>
    Automatic,

    /// <summary>To the ones that are named.</summary>
    Explicit,
}

/// <summary>How a control looks in one of its states.</summary>
public sealed class StateLook
{
    /// <summary>Over the colours of its graphic.</summary>
    public Color tint = Color.White;

    /// <summary>In place of the graphic's own, if it has one.</summary>
    public Sprite? sprite;
    public float scale = 1;

    /// <summary>It grows and shrinks by so much as long as the state lasts.</summary>
    public float pulse;
}

/// <summary>Whatever can be hovered over, pressed, selected and switched off.</summary>
public partial class Selectable : UiPart, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, ISelect, IDeselect, INavigate
{
    const float StraightAhead = 6;      // times as near as something aside
    const float LeastOverlap = 0.25f;   // of the smaller one, for what lies straight ahead
    const float Aside = 0.25f;          // of a way ahead: so much a way aside counts there

    static readonly List<Selectable> Live = [];

    bool hovered, pressed;

    [Authored] public bool Interactable { get; set { field = value; RefreshState(); } } = true;

    /// <summary>What changes its look; the first graphic of the object unless one is named.</summary>
    [Authored] public Graphic? Target { get; set { field = value; Show(instant: true); } }

    [Authored] public Navigation Navigation { get; set; } = Navigation.Automatic;
    [Authored] public Selectable? Above { get; set; }
    [Authored] public Selectable? Below { get; set; }
    [Authored] public Selectable? ToLeft { get; set; }
    [Authored] public Selectable? ToRight { get; set; }

    public ControlState State { get; private set; }

    /// <summary>It answers: neither it nor a group above is switched off.</summary>
    public bool Answers => Interactable && Running && UiGroup.Allows(Object);

    public bool IsSelected => UiInput.Current is { } input && input.Selected == Object;

    public void Select()
    {
        if (UiInput.Current is { } input) input.Selected = Object;
    }

    /// <summary>After its look was changed; a subclass can add to it.</summary>
    protected virtual void OnStateChanged(ControlState state, bool instant) { }

    internal override void OnSwitched(bool on)
    {
        if (on)
        {
            Live.Add(this);
            if (!Target) Target = Get<Graphic>();
            State = Now();
            Show(instant: true);
            Call(static one => ((Selectable)one).OnStateChanged(((Selectable)one).State, instant: true));
            return;
        }
        Live.Remove(this);
        hovered = pressed = false;
        if (IsSelected) UiInput.Current!.Selected = null;
    }

    public virtual void OnPointerEnter(PointerEvent e) { hovered = true; RefreshState(); }
    public virtual void OnPointerExit(PointerEvent e) { hovered = false; RefreshState(); }

    public virtual void OnPointerDown(PointerEvent e)
    {
        if (e.Button != MouseButton.Left) return;
        if (Answers && Navigation != Navigation.None) Select();
        pressed = true;
        RefreshState();
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        if (e.Button != MouseButton.Left) return;
        pressed = false;
        RefreshState();
    }

    public virtual void OnSelect() => RefreshState();
    public virtual void OnDeselect() => RefreshState();

    public virtual void OnNavigate(Vector2 way)
    {
        var next = Neighbour(way);
        if (next && next.Answers) next.Select();
    }

    /// <summary>Where a key leads that points this way.</summary>
    public Selectable? Neighbour(Vector2 way) => Navigation switch
    {
        Navigation.Explicit => Named(way),
        Navigation.Automatic => Named(way) is var named && named && named.Answers ? named : Nearest(way),
        _ => null,
    };

    Selectable? Named(Vector2 way) => way.Y > 0 ? Above : way.Y < 0 ? Below : way.X < 0 ? ToLeft : ToRight;

    internal void RefreshState()
    {
        if (!Object || !switchedOn || Now() is var now && now == State) return;
        State = now;
        Show(instant: now == ControlState.Pressed);
        OnStateChanged(now, instant: false);
    }

    ControlState Now() =>
        !Interactable ? ControlState.Disabled :
        !UiGroup.Allows(Object) ? ControlState.Normal :   // a group switches off without changing looks
        pressed ? ControlState.Pressed :
        IsSelected ? ControlState.Selected :
        hovered ? ControlState.Highlighted : ControlState.Normal;

    /// <summary>The next one straight ahead comes first, then what is near and little aside; things behind don't count.</summary>
    Selectable? Nearest(Vector2 way)
    {
        var from = Rect.Centre + new Vector3(way * Rect.Size / 2, 0);
        var (best, bestScore) = ((Selectable?)null, 0f);
        var aside = new Vector2(MathF.Abs(way.Y), MathF.Abs(way.X));
        foreach (var other in Live)
        {
            if (other == this || other.Navigation == Navigation.None || !other.Answers || UiInput.Current?.KeysReach(other.Object) == false) continue;
            var to = other.Rect.Centre - from;
            var ahead = to.X * way.X + to.Y * way.Y;
            if (ahead <= 0) continue;
            var (off, mine, its) = (Vector2.Dot(aside, Vector2.Abs(new(to.X, to.Y))), Vector2.Dot(aside, Rect.Size), Vector2.Dot(aside, other.Rect.Size));
            var straight = off < (mine + its) / 2 - MathF.Min(mine, its) * LeastOverlap;
            var score = straight ? StraightAhead / (ahead + off * Aside) : ahead / to.LengthSquared();
            if (score > bestScore) (best, bestScore) = (other, score);
        }
        return best;
    }
}
