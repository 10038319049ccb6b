namespace Brinefang;

/// <summary>One shark in the bar of the menu: black as long as it is a secret, dark until it is bought.</summary>
public class SharkNavigatorSlot : Component
{
    static readonly Color Secret = new(0, 0, 0), Buyable = new(0.55f, 0.6f, 0.7f);

    public Image m_icon = null!;

    /// <summary>Beats until the player has been at a shark that is worth a look.</summary>
    public SceneObject m_notification = null!;

    /// <summary>It can evolve and never has.</summary>
    public SceneObject m_evolveMark = null!;

    SharkType pictured = SharkType.none;

    public SharkType m_sharkType { get; private set; } = SharkType.none;
    public bool NeedsIcon => Object.ActiveSelf && pictured != m_sharkType;

    public void Setup(SharkType shark)
    {
        m_sharkType = shark;
        m_icon.Enabled = !NeedsIcon;
        var sharks = King._Instance._SharkStats;
        m_icon.Color = sharks.Unlocks.GetSharkVisibility(shark) != SecretSharkVisibility.shark ? Secret
            : sharks.GetStats(shark).m_progress.playLocked ? Buyable : Color.White;
        m_evolveMark.SetActive(sharks.GetStats(shark) is { m_progress.playLocked: false, ShowEvolveNotification: true, evolvedSharkType: not SharkType.none });
        m_notification.SetActive((shark == sharks.m_showSharkNotification || IsOpened(sharks.GetStats(shark))) &&
            !sharks.GetStats(shark).m_progress.hasBeenVisited);
    }

    /// <summary>The one before it is full-grown.</summary>
    static bool IsOpened(SharkStats.Stats shark) =>
        SharkStats.IsBasicShark(shark.sharkType) && shark is { isEvolution: false, m_progress: { playLocked: true, buyLocked: false } };

    public void SetVisited()
    {
        if (!m_notification.ActiveSelf) return;
        m_notification.SetActive(false);
        King._Instance._SharkStats.GetStats(m_sharkType).m_progress.hasBeenVisited = true;
        King.SaveGame(uploadToCloudNOW: false);
    }

    /// <summary>Made from the model, which takes its time: nobody waits for it.</summary>
    public async Task LoadIcon()
    {
        var shark = m_sharkType;
        await Content.LoadAhead<Mesh>($"models/sharks/{shark}");
        var icon = Content.Load<Sprite>($"Textures/SharkIcons/IC_ingame_shark_{shark}");
        if (icon?.Texture is { } picture) await Task.Run(() => picture.Pixels);
        pictured = shark;
        if (!this) return;
        m_icon.Sprite = icon;
        m_icon.Enabled = icon is not null;
    }

    public void OnButton_Slot() => Object.GetInParents<UIMenu_Main_SharkNavigator>()!.OnSlot_Clicked(this);
}
