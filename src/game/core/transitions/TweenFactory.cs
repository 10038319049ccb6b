namespace Brinefang;

/// <summary>Makes all tweens. The caller begins them.</summary>
public partial class TweenFactory : MonoSingleton<TweenFactory>
{
    /// <summary>Groups of equal priority one after another, each group at once, in the order given.</summary>
    public static Transition PriorityTransition(Transition[] transitions)
    {
        if (transitions.Length == 0) return new NullTransition();
        return new SerialTransition([.. transitions.GroupBy(one => one.Priority).OrderBy(group => group.Key).Select(Together)]);

        static Transition Together(IEnumerable<Transition> group) =>
            group.ToArray() is { Length: > 1 } several ? new ParallelTransition(several) : group.First();
    }
}
