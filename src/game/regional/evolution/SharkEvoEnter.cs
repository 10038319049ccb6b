namespace Brinefang;

/// <summary>Leads from a shark of the main menu to its evolved form, as long as the player lacks that.</summary>
public sealed class SharkEvoEnter : ButtonOnMenu
{
    /// <summary>Of the evolved form.</summary>
    public Image m_picture = null!;

    static SharkStats Sharks => King._Instance._SharkStats;
    static SharkStats.Stats Shark => Sharks.GetStats(SharksCarouselManager.Instance!.ActiveShark);

    public void SetShark(SharkStats.Stats shark)
    {
        var evolved = shark.evolvedSharkType;
        var isForSale = !shark.m_progress.playLocked && DataSharkEvo.Instance.settings.ContainsKey(evolved) && Sharks.GetStats(evolved).m_progress.playLocked;
        Object.SetActive(isForSale);
        if (isForSale) m_picture.Sprite = Atlas.GetSharkIcon(evolved);
    }

    /// <summary>As from the wardrobe, one comes back to this shark.</summary>
    protected override void Open()
    {
        Sharks.currentShark = Shark.sharkType;
        RixTracking.evolutionClick($"{Shark.sharkType}");
        MenuManager.Instance.openSharkEvo(Shark.evolvedSharkType);
    }
}
