namespace Brinefang;

/// <summary>The page of an event that needs some explaining. It comes before the prizes, and the event may say it in its own words.</summary>
public sealed class LiveEventTip : Component
{
    public RichLabel[] m_infos = [];

    /// <summary>False for an event without one.</summary>
    public static bool TryShow(LiveEvent liveEvent)
    {
        var page = $"liveEventTip/{liveEvent.GetVariableString("RIX.tip", "")}";
        if (Content.Load<SceneObject>(page) is null) return false;
        BrinAPI.showOnPopup(page, liveEvent.NameKey, "FE_EVENT_VIEW_PRIZES", static answer =>
        {
            if (answer == UIPopup.ECloseAction.AcceptButton) LiveEventsManager.Instance.OpenLiveEventInfoPopup(showLeaderboardButton: true);
        }, alwaysShowClose: true).Get<LiveEventTip>()!.SetInfo(liveEvent);
        return true;
    }

    void SetInfo(LiveEvent liveEvent)
    {
        for (var i = 0; i < m_infos.Length; i++)
            if (liveEvent.GetVariableString($"RIX.info{i + 1}", "") is { Length: > 0 } info) m_infos[i].Text = Markup.Plain(info);
    }
}
