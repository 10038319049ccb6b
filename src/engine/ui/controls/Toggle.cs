/*
 * Clicks and submits flip one value, whose setter updates the mark and then the listeners, but
 * only on a real change.
 */
namespace Keel;

/// <summary>On or off; a click changes it.</summary>
public sealed class Toggle : Selectable, IPointerClick, ISubmit
{
    [Authored] public bool On { get; set { if (field != value) { field = value; Changed(); } } }

    /// <summary>Seen while it is on.</summary>
    [Authored] public SceneObject? Mark { get; set; }
    [Authored] public Handler<bool>[] OnChange { get; set; } = [];
    public event Action<bool>? ValueChanged;

    internal override void OnSwitched(bool on)
    {
        base.OnSwitched(on);
        if (on && Mark) Mark.SetActive(On);
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (e.Button == MouseButton.Left && Answers) On = !On;
    }

    public void OnSubmit()
    {
        if (Answers) On = !On;
    }

    void Changed()
    {
        // Until then a value is only stored; OnSwitched later brings the mark in line, without
        // telling listeners.
        if (!Object || !Awake) return;
        if (Mark) Mark.SetActive(On);
        // On is read anew for each call, so if one handler flips it, later ones get the newer
        // value twice.
        foreach (var handler in OnChange) handler.Call(On);
        ValueChanged?.Invoke(On);
    }
}
