/*
 * Reaches components in two ways. Tell walks the scenes for notices to components with the App
 * flag; Send first collects the receivers of an interface and then calls them, so that receivers
 * may change the tree meanwhile.
 */
namespace Keel;

/// <summary>Calls components by an interface that they have, and tells them about the program.</summary>
static class Messages
{
    /// <summary>Every component of an active object, for notices about the program.</summary>
    public static void Tell(Action<Component> notice)
    {
        // Copied first, because a notice may add or remove objects.
        foreach (var one in Scenes.All().ToArray())
            foreach (var component in one.Components)
                if (one.Active && component.Awake && (component.callbacks & Callbacks.App) != 0) component.Call(notice);
    }

    public static void Send<T>(SceneObject to, Action<T> call, Reach reach) where T : class
    {
        var receivers = Receivers<T>.Borrow();
        // In a chain A/B/C/D, a Tree message to C reaches B, A, C, D in that order.
        if (reach is Reach.Parents or Reach.Tree)
            for (var up = to.Parent; up; up = up.Parent) Collect(up, receivers);
        if (reach is Reach.Children or Reach.Tree) CollectTree(to, receivers);
        else Collect(to, receivers);

        foreach (var receiver in receivers)
        {
            var component = (Component)(object)receiver;
            if (component.Gone) continue;   // by an earlier receiver
            // One receiver's exception is logged and the others still get the call.
            try { call(receiver); }
            catch (Exception e) { Log.Exception(e, component); }
        }
        Receivers<T>.Return(receivers);
    }

    static void CollectTree<T>(SceneObject at, List<T> into) where T : class
    {
        Collect(at, into);
        foreach (var child in at.children) CollectTree(child, into);
    }

    static void Collect<T>(SceneObject at, List<T> into) where T : class
    {
        if (!at.Active) return;
        foreach (var component in at.components)
            if (component.Awake && component is T receiver) into.Add(receiver);
    }

    static class Receivers<T>
    {
        /// <summary>
        /// A stack, since a receiver may send by the same interface again and then needs a second
        /// list.
        /// </summary>
        static readonly Stack<List<T>> spare = new();

        public static List<T> Borrow() => spare.TryPop(out var list) ? list : [];

        public static void Return(List<T> list)
        {
            list.Clear();
            spare.Push(list);
        }
    }
}
