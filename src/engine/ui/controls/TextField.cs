/*
 * Keys reach the text through StepTyping, which turns them into Insert, Remove and MoveTo at the
 * caret. The first two set the caret, then Text, whose setter cuts to Limit and calls Changed to
 * clamp the caret, redraw and report. Whether the field is typing is not kept here but in
 * UiInput's typing, which StartTyping sets and StopTyping clears.
 */
using System.Numerics;

namespace Keel;

/// <summary>One line of text that the player types. Its length counts UTF-16 units, as saves and servers do.</summary>
public sealed class TextField : Selectable, IPointerClick, ISubmit
{
    const float FirstRepeat = 0.5f, NextRepeat = 0.04f;   // seconds

    [Authored] public string Text { get; set { value = Allowed(value); if (field != value) { field = value; Changed(); } } } = "";

    /// <summary>0: any length.</summary>
    [Authored] public int Limit { get; set; }

    /// <summary>Shows the text.</summary>
    [Authored] public Label? Label { get; set; }

    /// <summary>Seen while there is no text.</summary>
    [Authored] public SceneObject? Hint { get; set; }

    /// <summary>Stands where the next letter goes.</summary>
    [Authored] public UiRect? Caret { get; set; }
    [Authored] public Handler<string>[] OnChange { get; set; } = [];

    /// <summary>Enter was pressed, or the field was left.</summary>
    [Authored] public Handler<string>[] OnFinish { get; set; } = [];
    public event Action<string>? TextChanged, Finished;

    /// <summary>Enter was pressed.</summary>
    public event Action? Entered;

    /// <summary>
    /// An index into Text in UTF-16 units, from 0 to its length; Before and After step over
    /// surrogate pairs.
    /// </summary>
    int caret;
    /// <summary>
    /// One time shared by all keys, so a newly pressed key also delays the repeats of one still
    /// held.
    /// </summary>
    double repeatAt;

    public bool Typing => UiInput.Current is { } input && input.typing == this;

    internal override void OnSwitched(bool on)
    {
        if (!on) Call(static one => ((TextField)one).StopTyping());
        base.OnSwitched(on);
        if (!on) return;
        if (Label) Label.Marked = false;
        Show();
    }

    public void StartTyping()
    {
        var input = UiInput.Current;
        if (!Answers || Typing || !input) return;
        input.typing = this;
        caret = Text.Length;
        Show();
    }

    public void StopTyping()
    {
        if (!Typing) return;
        // Cleared before the handlers run, so they see a field that no longer types, and a
        // StopTyping from within them does not report twice.
        UiInput.Current!.typing = null;
        Show();
        foreach (var handler in OnFinish) handler.Call(Text);
        Finished?.Invoke(Text);
    }

    public void OnSubmit() => StartTyping();

    public void OnPointerClick(PointerEvent e)
    {
        StartTyping();
        // StartTyping puts the caret at the end, or does nothing if already typing; either way the
        // click decides here.
        if (Typing && Label) caret = Label.IndexAt(e.LocalPoint(Label.Rect, e.Position));
        Show();
    }

    public override void OnDeselect()
    {
        StopTyping();
        base.OnDeselect();
    }

    internal void StepTyping()
    {
        if (Input.Text != "") Insert(Input.Text);
        if (Input.Pressed(Key.V) && (Input.Held(Key.LeftCtrl) || Input.Held(Key.RightCtrl))) Insert(Device.Clipboard());
        if (Repeats(Key.Backspace)) Remove(Before(caret), caret);
        if (Repeats(Key.Delete)) Remove(caret, After(caret));
        if (Repeats(Key.LeftArrow)) MoveTo(Before(caret));
        if (Repeats(Key.RightArrow)) MoveTo(After(caret));
        if (Input.Pressed(Key.Home)) MoveTo(0);
        if (Input.Pressed(Key.End)) MoveTo(Text.Length);
        var enters = Input.Pressed(Key.Enter) || Input.Pressed(Key.NumpadEnter);
        // Comes after the edits, so letters from the same step are in the finished text. Escape
        // keeps the text too, but only Enter raises Entered, after Finished.
        if (enters || Input.Pressed(Key.Escape)) StopTyping();
        if (enters) Entered?.Invoke();
        if (Caret) Caret.Object.SetActive(Typing && Clock.RealTime % 1 < 0.5f);
    }

    bool Repeats(Key key)
    {
        if (!Input.Pressed(key) && !(Input.Held(key) && Clock.ExactRealTime >= repeatAt)) return false;
        // A key pressed at 10 s acts at once, again from 10.5, then every 0.04. Counted from now,
        // so a slow frame brings one repeat, not several.
        repeatAt = Clock.ExactRealTime + (Input.Pressed(key) ? FirstRepeat : NextRepeat);
        return true;
    }

    void Insert(string typed)
    {
        var text = typed.ReplaceLineEndings("");
        // Cut here so that the new text gives way; the setter would cut the end of the old. With
        // Limit 10 and 8 units there, 2 more fit.
        if (Limit > 0 && Text.Length + text.Length > Limit) text = Cut(text, Math.Max(Limit - Text.Length, 0));
        var at = caret;
        // Moved before Text is set, as the setter already draws the caret and calls the handlers.
        caret += text.Length;
        Text = Text.Insert(at, text);
    }

    void Remove(int from, int to)
    {
        if (from == to) return;
        caret = from;
        Text = Text.Remove(from, to - from);
    }

    void MoveTo(int index)
    {
        caret = index;
        Show();
    }

    /// <summary>
    /// With a surrogate pair at 1 and 2, Before(3) gives 1 and After(1) gives 3.
    /// </summary>
    int Before(int index) => Math.Max(index - (index > 1 && char.IsLowSurrogate(Text[index - 1]) ? 2 : 1), 0);
    int After(int index) => Math.Min(index + (index < Text.Length && char.IsHighSurrogate(Text[index]) ? 2 : 1), Text.Length);

    string Allowed(string text) => Limit > 0 && text.Length > Limit ? Cut(text, Limit) : text;

    /// <summary>Never through the middle of a character.</summary>
    static string Cut(string text, int length) => text[..(length > 0 && char.IsHighSurrogate(text[length - 1]) ? length - 1 : length)];

    void Changed()
    {
        // Text set from elsewhere may be shorter than where the caret stood.
        caret = Math.Min(caret, Text.Length);
        if (!Object || !Awake) return;
        Show();
        foreach (var handler in OnChange) handler.Call(Text);
        TextChanged?.Invoke(Text);
    }

    void Show()
    {
        if (Label) Label.Text = Text;
        if (Hint) Hint.SetActive(Text == "");
        if (!Caret) return;
        Caret.Object.SetActive(Typing);
        if (!Label || !Typing) return;
        // Needs the label to have the new text already, as the caret counts in that.
        var place = Label.PlaceOf(caret, out var size);
        Caret.Transform.Position = Label.Transform.PointToWorld(new(place + new Vector2(0, size * 0.35f), 0));
    }
}
