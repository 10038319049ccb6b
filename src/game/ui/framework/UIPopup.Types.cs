/*
 * Names the stages a popup goes through, the ways it is closed, and its type icons.
 */
namespace Brinefang;

public partial class UIPopup
{
    public enum EState
    {
        None, Opening, Running, Closing, Over,
    }

    public enum ECloseAction
    {
        PopupXButton, AcceptButton, CancelButton, QuitGameRun, LaterButton,
    }

    public enum ETypeIcon
    {
        dontShow, information, alert, error,
    }
}
