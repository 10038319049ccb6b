namespace Brinefang;

/// <summary>The shark of the run in 3D. It grows, level by level, by what the run has brought.</summary>
public sealed class ResultsShark : Component
{
    const float MAX_UPGRADE_PROGRESS_TIME = 10;   // seconds for a whole growth from 0 to 1
    const float SmallestShare = 0.78f;   // of the room, at the first level

    public RichLabel m_sharkName = null!;

    /// <summary>Novelty sharks have none: they grow in their run only.</summary>
    public UIMenu_Main_SharkProgress m_panel = null!;

    /// <summary>The room for the shark.</summary>
    public UiRect m_sharkPos = null!;

    SharkStats.Stats stats = null!;
    SharkStage? view;
    StagedModel model = null!;
    float from, seconds, time;
    int shownLevel;
    bool playing;

    public bool AnimFinished { get; private set; }

    public void Setup(SharkType shark, float growthBefore)
    {
        stats = King._Instance._SharkStats.GetStats(shark);
        m_sharkName.Text = stats.LocalisedShortName;
        from = Math.Min(growthBefore, stats.m_progress.growth);
        seconds = (stats.m_progress.growth - from) * MAX_UPGRADE_PROGRESS_TIME;
        view = SharkStage.Open();
        model = view.Show(shark, m_sharkPos, [.. RunKind.Now.Gear.Where(static worn => worn).Select(static worn => worn!.m_shopItemId)]);
        m_panel.Object.SetActive(!SharkStats.IsNoveltyShark(shark));
        Show(from);
    }

    public void PlayLevelUp()
    {
        playing = !SharkStats.IsNoveltyShark(stats.sharkType);
        AnimFinished = !playing;
    }

    /// <summary>The next frame shows the end.</summary>
    public void StopLevelUp() => time = seconds;

    // It stands over all popups, so it goes when one covers this

    protected override void OnEnable() => ShowShark(true);
    protected override void OnDisable() => ShowShark(false);

    void ShowShark(bool value)
    {
        if (view) view.Object.SetActive(value);
    }

    protected override void OnUpdate()
    {
        if (!playing) return;
        time += Clock.Delta;
        AnimFinished = time >= seconds;
        playing = !AnimFinished;
        Show(AnimFinished ? stats.m_progress.growth : Maths.Lerp(from, stats.m_progress.growth, time / seconds));
    }

    void Show(float growth)
    {
        SharkLevels.GetLevelAndProgress(stats.growthPerLevel, growth, out var progress, out var level);
        m_panel.Show(stats, level, progress);
        if (level == shownLevel) return;

        if (model) model.SetSize(Maths.Lerp(SmallestShare, 1, (float)level / stats.maxNumLevels), animated: shownLevel > 0);
        if (shownLevel > 0) King._Instance._SoundPlayer.PlaySoundEffectAtPos(SoundPlayer.SoundEffect.sfx_level_up, Vector3.Zero);
        shownLevel = level;
    }

    protected override void OnDestroy()
    {
        if (view) Destroy(view.Object);
    }
}
