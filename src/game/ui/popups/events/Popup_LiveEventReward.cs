/*
 * Tells the result of a finished live event from the event, the tier that was won and the owed
 * reward, and lets a LiveEventInfoPrizeView draw the prize.
 */
namespace Brinefang;

/// <summary>A live event has ended: how it went, and the prize.</summary>
public sealed class Popup_LiveEventReward : UIPopup
{
    public RichLabel m_messageLabel = null!, m_prizeMessageLabel = null!;
    public LiveEventInfoPrizeView m_prizeView = null!;

    public void Setup(LiveEvent liveEvent, PrizeTier prize, OwedReward owed)
    {
        SetPopupTitle(liveEvent.GetLocalisedEventName());
        m_messageLabel.Text = Localization.Get("FE_EVENT_RESULT_ENDED");
        string[] lines =
        [
            Localization.Get("FE_EVENT_RESULT_CONGRATS"),
            liveEvent.GetLocalisedResults(owed.Score),
            owed.Position == -1 ? "" : Localization.Format("FE_EVENT_RESULTS_POSITION", Texts.Number(owed.Position), Texts.Number(owed.TotalEntries)),
            Localization.Get("FE_EVENT_RESULTS_THANKS"),
        ];
        // A Position of -1 means there is no rank to tell; its empty line is dropped here, so no
        // gap is left.
        m_prizeMessageLabel.Text = string.Join('\n', lines.Where(static line => line != ""));
        // The tier is matched by key, and its index decides the size of the chest.
        m_prizeView.Setup(prize, liveEvent.PrizeTiers.FindIndex(tier => tier.Key == prize.Key));
    }
}
