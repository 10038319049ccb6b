/*
 * Show picks the look for the current State and starts a blend from what is on screen; StepLook
 * moves that blend on and writes tint and scale. Controls with a fade or pulse still to run stay
 * in Moving, which StepLooks goes through, dropping those that are done, gone or switched off.
 * Flash puts on the pressed look and lets Show fade out of it.
 */
namespace Keel;

// How states are shown: at once when pressed, else in a moment. On real time, as menus work while the game is paused.
public partial class Selectable
{
    const float PulseSeconds = 1.2f;

    static readonly List<Selectable> Moving = [];

    /// <summary>
    /// shownScale is the factor already multiplied into the object's scale; progress runs from 0 to
    /// 1, where the fade is over.
    /// </summary>
    float shownScale = 1, progress = 1;
    Color fromTint = Color.White;
    float fromScale = 1;
    StateLook look = new();

    [Authored] public Transition Transition { get; set { field = value; Show(instant: true); } } = Transition.Color;
    [Authored] public float FadeSeconds { get; set; } = 0.1f;

    [Authored] public StateLook Normal { get; set; } = new();
    [Authored] public StateLook Highlighted { get; set; } = new() { tint = new(1.08f, 1.08f, 1.08f), scale = 1.03f };
    [Authored] public StateLook Pressed { get; set; } = new() { tint = new(0.8f, 0.8f, 0.8f), scale = 0.95f };
    [Authored] public StateLook Selected { get; set; } = new() { scale = 1.03f, pulse = 0.02f };
    [Authored] public StateLook Disabled { get; set; } = new() { tint = new(0.6f, 0.6f, 0.6f, 0.8f) };

    internal static void StepLooks()
    {
        // Backwards, as entries are removed on the way.
        for (var i = Moving.Count - 1; i >= 0; i--)
            if (!Moving[i] || !Moving[i].switchedOn || !Moving[i].StepLook()) Moving.RemoveAt(i);
    }

    internal void Show(bool instant)
    {
        if (!Object || !switchedOn) return;
        look = State switch
        {
            ControlState.Highlighted => Highlighted,
            ControlState.Pressed => Pressed,
            ControlState.Selected when UiInput.KeysInUse => Selected,   // who points needs no mark
            ControlState.Selected when hovered => Highlighted,
            ControlState.Disabled => Disabled,
            _ => Normal,
        };
        if (Transition.HasFlag(Transition.Sprite) && Target is Image image && image) image.OverrideSprite = look.sprite;
        // From the tint and scale shown now, so that a fade cut short by the next one goes on
        // without a jump.
        fromTint = Target ? Target.Tint : Color.White;
        fromScale = shownScale;
        progress = instant || FadeSeconds <= 0 ? 1 : 0;
        if (StepLook() && !Moving.Contains(this)) Moving.Add(this);
    }

    /// <summary>False when there is nothing more to move.</summary>
    bool StepLook()
    {
        // With 0.1 seconds to fade, a frame of 0.02 adds 0.2, so five frames finish it.
        if (progress < 1) progress = Math.Min(progress + Clock.RealDelta / FadeSeconds, 1);
        if (Target) Target.Tint = Transition.HasFlag(Transition.Color) ? Color.Lerp(fromTint, look.tint, progress) : Color.White;

        var pulse = look.pulse * MathF.Sin(Clock.RealTime * MathF.Tau / PulseSeconds);
        ScaleTo(Transition.HasFlag(Transition.Tween) ? Maths.Lerp(fromScale, look.scale, progress) + pulse : 1);
        return progress < 1 || (look.pulse != 0 && Transition.HasFlag(Transition.Tween));
    }

    /// <summary>A press by key shows like one by pointer.</summary>
    private protected void Flash()
    {
        look = Pressed;
        (progress, fromTint, fromScale) = (1, Pressed.tint, Pressed.scale);
        StepLook();
        Show(instant: false);
    }

    /// <summary>On top of what others do to the object's scale.</summary>
    void ScaleTo(float scale)
    {
        if (scale == shownScale) return;
        // Swaps the old factor for the new one: from 1.03 to 0.95, an object that others scaled to
        // 2 goes from 2.06 to 1.9.
        Transform.LocalScale *= scale / shownScale;
        shownScale = scale;
    }
}
