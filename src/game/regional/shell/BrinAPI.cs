namespace Brinefang;

public class BrinAPI
{
    /// <summary>The popup that something lies in, as long as it was put right into the popup's content.</summary>
    public static UIPopup getUIPopup(Transform inContent) => inContent.Parent!.Parent!.Parent!.Object.Get<UIPopup>()!;
}
