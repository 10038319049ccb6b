namespace Brinefang;

/// <summary>Takes a picture of the shark.</summary>
[Pending("there is no camera")]
public class UIMenu_Photo : UIMenu
{
    /// <summary>Where it leads back to.</summary>
    [NotAuthored] public MenuManager.EMenuType m_lastMenuType;
}
