namespace Brinefang;

/// <summary>What the shark has to do.</summary>
[Pending("there are no missions")]
public class Popup_MissionsView : UIPopup
{
    public void Setup(SharkType shark) { }
}
