namespace Brinefang;

/// <summary>How the player stands in a live event.</summary>
public sealed class Popup_LiveEventLeaderboard : UIPopup
{
    const float RowHeight = 80;   // with the gap

    /// <summary>Shows the first entry itself; copies show the others.</summary>
    public LiveEventLeaderboardEntry m_leaderboardEntryTemplateGO = null!;
    public SceneObject m_noEntriesLabel = null!, m_endedLabel = null!, m_ShowPrizesButtonGO = null!;
    public ScrollArea m_scrollView = null!;

    /// <summary>Until the entries come.</summary>
    public void Await(LiveEvent liveEvent)
    {
        SetPopupTitle(liveEvent.GetLocalisedLeaderboardTitle());
        m_ShowPrizesButtonGO.SetActive(false);
        m_noEntriesLabel.SetActive(false);
        m_endedLabel.SetActive(liveEvent.Ended);
        m_leaderboardEntryTemplateGO.Object.SetActive(false);
        SetPopupSpinner(true);
    }

    public void Setup(LiveEvent liveEvent, IReadOnlyList<Leaderboard.Entry> entries, bool showPrizesButton)
    {
        SetPopupSpinner(false);
        m_ShowPrizesButtonGO.SetActive(showPrizesButton);
        m_noEntriesLabel.SetActive(entries.Count == 0);
        if (!showPrizesButton && !liveEvent.Ended) m_scrollView.Get<UiRect>()!.OffsetMin = Vector2.Zero;   // nothing stands below the list
        new Rows<LiveEventLeaderboardEntry>(m_leaderboardEntryTemplateGO).Show(entries, (row, entry) => row.Setup(liveEvent, entry));
        if (!Object.Active) return;   // another popup has covered it meanwhile
        Run(ScrollTo(Math.Max(0, entries.ToList().FindIndex(static entry => entry.IsMine))));
    }

    /// <summary>The list knows its size a frame later.</summary>
    System.Collections.IEnumerator ScrollTo(int row)
    {
        yield return null;
        yield return null;
        var room = m_scrollView.Content!.Height - m_scrollView.Get<UiRect>()!.Height;
        m_scrollView.StopMoving();
        if (room > 0)
            m_scrollView.Position = new Vector2(0, 1 - Math.Clamp((row * RowHeight - (m_scrollView.Get<UiRect>()!.Height - RowHeight) / 2) / room, 0, 1));
    }

    /// <summary>Enter alone would go round between places and prizes.</summary>
    public override void OnUncovered() => LeadKeysOut();

    public void OnButton_ViewPrizes() => LiveEventsManager.Instance.OpenLiveEventInfoPopup(showLeaderboardButton: false, "LeaderboardsButton");
}

public sealed class LiveEventLeaderboardEntry : Component
{
    public RichLabel m_positionLabel = null!, m_nameLabel = null!, m_scoreLabel = null!;
    public Image m_bgImage = null!;
    public Color m_myPlayerColor, m_nonPlayerColor;

    static string MyName => SocialPlatform.InstanceForCloudSave.UserName is { Length: > 0 } name ? name : Localization.Get("FE_EVENT_LEADERBOARD_ME");

    /// <summary>The player's own entry also tells the prize that it is good for.</summary>
    public void Setup(LiveEvent liveEvent, Leaderboard.Entry entry)
    {
        var mine = entry.IsMine;
        var tier = liveEvent.PrizeTiers.Find(tier => tier.Percentile >= entry.Percentile);
        m_positionLabel.Text = mine && tier is { Percentile: < 100 }
            ? Localization.Format("FE_EVENT_LEADERBOARD_RANK_AND_PERCENTILE", Texts.Number(entry.Rank), tier.Percentile)
            : Localization.Format("FE_EVENT_LEADERBOARD_RANK", Texts.Number(entry.Rank));
        m_nameLabel.Text = mine ? MyName : Markup.Plain(entry.Name);
        m_scoreLabel.Text = liveEvent.GetLocalisedBoardScore(entry.Score);
        m_bgImage.Color = mine ? m_myPlayerColor : m_nonPlayerColor;
    }
}
