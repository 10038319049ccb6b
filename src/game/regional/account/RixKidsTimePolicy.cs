using System.Collections;

namespace Brinefang;

/// <summary>
/// Counts the minutes of minors, and ends the game for them outside their hours. Looks once a minute of play; a run that stands
/// still costs no time.
/// </summary>
public sealed class RixKidsTimePolicy : Component
{
    const int SecondsBetween = 60, TimeToBonus = 60, TimeToBonusHoliday = 150;

    bool tiped;

    static bool IsHoliday => KidsPolicyHolidayUtil.isHoliday(ServerTimeManager.Instance.Now);

    protected override void OnStart() => Run(checkTask());

    IEnumerator checkTask()
    {
        while (true)
        {
            while (!RixKidsValidate.IsMinor) yield return null;   // another player may come
            RixKidsRecordManager.updateDayTimeRecord(1);
            if (!IsHoliday)
            {
                EndTheGame();
                yield break;
            }
            checkKidRewardTip();
            yield return Wait.Seconds(SecondsBetween);
        }
    }

    /// <summary>A run waits behind the window. What it has earned is kept as at every other end.</summary>
    internal static void EndTheGame()
    {
        RixTracking.timeLimited("CANT_PLAY");
        var window = RixPopupMessage.show("RIX_KIDS_TITLE_TIMELIMIT", "RIX_KIDS_TIMELIMIT_DESC", RixPopupMessage.ContentIconType.Insular,
            onCloseCallback: static _ => King.quitGame(), acceptButton: "IG_POPUP_QUIT_TITLE");
        if (King._FlowManager.State == FlowManager.EState.InGame) App.AddToPauseStack(window);
    }

    /// <summary>Once a start, in the menus: a reward waits for those who are there in the evening.</summary>
    void checkKidRewardTip()
    {
        if (tiped || King._FlowManager.State != FlowManager.EState.InFrontEnd || RixKidsRecordManager.MinutesToday < (IsHoliday ? TimeToBonusHoliday : TimeToBonus)) return;
        tiped = true;
        RixPopupKidTime.show();
    }
}

/// <summary>Tells a minor when a reward can be had just for being there.</summary>
public static class RixPopupKidTime
{
    public static void show()
    {
        var (from, to) = (DailySharkController.Instance.TimeStart, DailySharkController.Instance.TimeEnd);
        var popup = PopupManager.Instance.Messages.OpenShowMessage(Localization.Get("RIX_ANTIADD_POPUP_TITLE"),
            from == "" ? Localization.Get("RIX_ANTIADD_POPUP_REST") : Localization.Format("RIX_ANTIADD_POPUP_MSG3", from, to));
        popup.SetButtonAccept("FE_POPUP_CONFIRM", null);
    }
}
