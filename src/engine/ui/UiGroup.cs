namespace Keel;

/// <summary>Fades everything below it and switches its input off, without any other change of looks.</summary>
public sealed class UiGroup : UiPart
{
    /// <summary>Buttons and fields below it answer.</summary>
    [Authored] public bool Interactable { get; set { if (field != value) { field = value; InteractableChanged(); } } } = true;

    /// <summary>Off: the pointer passes through everything below it.</summary>
    [Authored] public bool CatchesPointer { get; set; } = true;
    [Authored] public float Alpha { get; set { if (field != value) { field = value; TellCanvas(); } } } = 1;

    /// <summary>The next group above, as the canvas found it.</summary>
    internal UiGroup? outer;

    internal float TotalAlpha => (Enabled ? Alpha : 1) * (outer ? outer.TotalAlpha : 1);
    internal bool LetsPointerThrough => (Enabled && !CatchesPointer) || (outer && outer.LetsPointerThrough);

    /// <summary>Whether no group above an object switches its input off.</summary>
    public static bool Allows(SceneObject target)
    {
        for (var at = target; at; at = at.Parent)
            if (at.Get<UiGroup>() is { } group && group.Enabled && !group.Interactable) return false;
        return true;
    }

    /// <summary>Hovered and pressed ones below come to rest.</summary>
    void InteractableChanged()
    {
        if (!Object) return;
        foreach (var control in GetAllInChildren<Selectable>()) control.RefreshState();
    }

    internal override void OnSwitched(bool on) => TellTree();
}
