/*
 * Closes with AcceptButton when accepted; both setup methods are empty, so fromOptions has no
 * effect.
 */
namespace Brinefang;

/// <summary>How to steer the shark.</summary>
[Pending("it knows keyboard and mouse only")]
public partial class Popup_ShowControlsOrCalibration : UIPopup
{
    public void SetupControls(bool fromOptions) { }
    public void SetupCalibrate(bool fromOptions) { }
    public void OnButton_Accept() => Close(ECloseAction.AcceptButton);
}
