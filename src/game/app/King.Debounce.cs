namespace Brinefang;

/// <summary>One click or press is for one screen only, however many ask for it in the next frames.</summary>
public partial class King
{
    const int BlockedFrames = 7;

    sealed class Debounce { public int backButton, buttonClick; }

    static readonly PerSession<Debounce> debounce = new(static () => new());

    /// <summary>Buttons ask this first, and do nothing when it is true. Clicking on and on keeps the block alive.</summary>
    public static bool ShouldIgnoreButtonClick()
    {
        if (debounce.Value.buttonClick++ != 0) return true;
        debounce.Value.buttonClick = BlockedFrames;
        return false;
    }

    public static bool IsButtonClickInProcess() => debounce.Value.buttonClick != 0;

    /// <summary>True for the first screen that asks after a press.</summary>
    public static bool IsBackButtonPressed()
    {
        if (debounce.Value.backButton != 0 || !InputManager.Instance.IsCancelDown()) return false;
        debounce.Value.backButton = BlockedFrames;
        return true;
    }

    static void CountDownDebounces()
    {
        if (debounce.Value.backButton > 0) debounce.Value.backButton--;
        if (debounce.Value.buttonClick > 0) debounce.Value.buttonClick--;
    }
}
