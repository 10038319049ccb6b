namespace Keel;

/// <summary>Copies object trees: constructors run, then the authored fields are taken over with lists of their own.</summary>
static class Copier
{
    /// <summary>Originals whose `twin` is set, in tree order. A copy made inside another one works on the end of the list.</summary>
    static readonly List<EngineObject> Originals = [];

    /// <summary>The copy is silent until `World.Awaken`.</summary>
    public static SceneObject Copy(SceneObject template)
    {
        var first = Originals.Count;
        try
        {
            var copy = Build(template);
            copy.TemplatePath = template.TemplatePath;
            for (var i = first; i < Originals.Count; i++)
                if (Originals[i] is Component original) TakeOver(original, (Component)original.twin!);
            return copy;
        }
        finally
        {
            for (var i = first; i < Originals.Count; i++) Originals[i].twin = null;
            Originals.RemoveRange(first, Originals.Count - first);
            if (first == 0) ValueCopier.Forget();
        }
    }

    /// <summary>The same tree with fresh components.</summary>
    static SceneObject Build(SceneObject from)
    {
        var to = new SceneObject(from.Name, template: true) { Tag = from.Tag, Layer = from.Layer };
        to.SetActive(from.ActiveSelf);
        to.Transform.LocalPosition = from.Transform.LocalPosition;
        to.Transform.LocalRotation = from.Transform.LocalRotation;
        to.Transform.LocalScale = from.Transform.LocalScale;
        Pair(from, to);
        Pair(from.Transform, to.Transform);

        foreach (var component in from.components)
        {
            var fresh = Births.Attach(to, component.GetType());
            Pair(component, fresh);
            if (component.leaving) Deaths.DestroyLater(fresh);
        }
        foreach (var child in from.children)
        {
            var fresh = Build(child);
            fresh.SetParentSilently(to);
            if (child.leaving) Deaths.DestroyLater(fresh);
        }
        return to;
    }

    static void Pair(EngineObject original, EngineObject copy)
    {
        original.twin = copy;
        Originals.Add(original);
    }

    static void TakeOver(Component original, Component copy)
    {
        ValueCopier.TakeOver(original, copy);
        copy.OnCopied(original);
    }
}
