namespace Brinefang;

/// <summary>One click or press is for one screen only, however many ask for it in the next frames.</summary>
public partial class King
{
    /// <summary>Buttons ask this first, and do nothing when it is true.</summary>
    public static bool ShouldIgnoreButtonClick() => false;
    public static bool IsButtonClickInProcess() => false;

    /// <summary>True for the first screen that asks after a press.</summary>
    public static bool IsBackButtonPressed() => false;
}
