/*
 * Names the presentation styles that callers choose from for ShowMessage.
 */
namespace Brinefang;

public partial class ScreenMessage
{
    public enum EPresetStyle
    {
        Info, InfoBlink, InfoMiddle, Floating, BigInfo, Multiplier,
    }
}
