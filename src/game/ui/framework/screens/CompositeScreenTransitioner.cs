/*
 * Joins the transitions of its children into one: the Create methods ask each child, and Compose
 * combines the answers by compositionType. Asking already flips a child's Showing, so a transition
 * that was asked for has to be begun as well. Subclasses can supply their own lists to Compose.
 */
namespace Brinefang;

/// <summary>
/// Shows and hides the transitioners below it together, one after another, or each a little later than the last.
/// </summary>
public class CompositeScreenTransitioner : ScreenTransitioner
{
    public enum CompositionType { Parallel, Serial, Stagger }

    /// <summary>When none are authored: all below, except those that belong to a composite of their own.</summary>
    public ScreenTransitioner[] children = [];
    public bool reverseOrderOnHide = true;
    public CompositionType compositionType;

    /// <summary>Seconds.</summary>
    public float staggerTime = 0.1f;

    protected override void OnCreate()
    {
        if (children.Length == 0) children = [.. Below(Object)];
    }

    public override void Show()
    {
        // If this already counts as showing, the base call does nothing, and the loop still
        // reaches a child hidden on its own.
        base.Show();
        foreach (var child in children) child.Show();
    }

    public override void Hide()
    {
        base.Hide();
        foreach (var child in children) child.Hide();
    }

    protected override Transition CreateShowTransition(bool instant) =>
        Compose(Array.ConvertAll(children, child => child.GetShowTransition(instant)), instant);

    protected override Transition CreateHideTransition(bool instant)
    {
        var hides = Array.ConvertAll(children, child => child.GetHideTransition(instant));
        // ConvertAll made a new array, so children keeps its order: A, B, C hide as C, B, A.
        if (reverseOrderOnHide) Array.Reverse(hides);
        return Compose(hides, instant);
    }

    protected Transition Compose(Transition[] transitions, bool instant = false) => compositionType switch
    {
        CompositionType.Parallel => new ParallelTransition(transitions),
        _ when instant => new ParallelTransition(transitions),
        CompositionType.Serial => new SerialTransition(transitions),
        CompositionType.Stagger => TweenFactory.StaggerTransition(TweenFactory.DefaultTweenClock, staggerTime, transitions),
        _ => throw new InvalidOperationException("Unknown CompositionType"),
    };

    /// <summary>
    /// Leaves itself out, or Show and Hide would call themselves without end. The search stops at a
    /// nested composite, which gathers what lies below it.
    /// </summary>
    IEnumerable<ScreenTransitioner> Below(SceneObject at)
    {
        foreach (var own in at.GetAll<ScreenTransitioner>())
            if (own != this) yield return own;
        foreach (var child in at.Children)
        {
            if (child.Get<CompositeScreenTransitioner>() is { } composite) yield return composite;
            else foreach (var found in Below(child)) yield return found;
        }
    }
}
