using System.Collections;

namespace Brinefang;

/// <summary>
/// Counts the minutes of minors, and ends the game for them outside their hours. Looks once a minute of play; a run that stands
/// still costs no time.
/// </summary>
public sealed class RixKidsTimePolicy : Component
{
    const int SecondsBetween = 60, TimeToBonus = 60, TimeToBonusHoliday = 150, DAY_MAX_TIME = 90, HOLIDAY_MAX_TIME = 180;

    bool tiped;

    static bool IsHoliday => KidsPolicyHolidayUtil.isHoliday(ServerTimeManager.Instance.Now);

    /// <summary>Whether a minor has played enough for a day, in minutes. Only testers see it: the hours are shorter.</summary>
    public static bool checkOneDayTime() => RixKidsRecordManager.MinutesToday >= (IsHoliday ? HOLIDAY_MAX_TIME : DAY_MAX_TIME);

    protected override void OnStart() => Run(checkTask());

    IEnumerator checkTask()
    {
        UIPopup? window = null;
        while (true)
        {
            while (!RixKidsValidate.IsMinor) yield return null;   // another player may come
            RixKidsRecordManager.updateDayTimeRecord(1);
            if (IsHoliday) checkKidRewardTip();
            else if (!window) window = EndTheGame();   // the way out of a run may have taken it away
            yield return Wait.Seconds(SecondsBetween);
        }
    }

    /// <summary>A run waits behind the window. What it has earned is kept as at every other end.</summary>
    internal static UIPopup EndTheGame()
    {
        RixTracking.timeLimited("CANT_PLAY");
        var window = RixPopupMessage.show("RIX_KIDS_TITLE_TIMELIMIT", "RIX_KIDS_TIMELIMIT_DESC", RixPopupMessage.ContentIconType.Insular,
            onCloseCallback: static _ => King.quitGame(), acceptButton: "IG_POPUP_QUIT_TITLE");
        window.m_ignoreDeviceBackButton = true;
        if (King._FlowManager.State == FlowManager.EState.InGame) App.AddToPauseStack(window);
        return window;
    }

    /// <summary>Once a start, in the menus: a reward waits for those who are there in the evening.</summary>
    void checkKidRewardTip()
    {
        if (tiped || King._FlowManager.State != FlowManager.EState.InFrontEnd ||
            RixKidsRecordManager.MinutesToday < (IsHoliday ? TimeToBonusHoliday : TimeToBonus))
            return;
        tiped = true;
        RixPopupKidTime.show();
    }
}

/// <summary>Tells a minor when a reward can be had just for being there.</summary>
public static class RixPopupKidTime
{
    public static void show()
    {
        var task = DailySharkController.Instance.Tasks.OfType<TaskTime>().FirstOrDefault();
        var popup = PopupManager.Instance.Messages.OpenShowMessage(Localization.Get("RIX_ANTIADD_POPUP_TITLE"),
            task ? Localization.Format("RIX_ANTIADD_POPUP_MSG3", task!.TimeStart, task.TimeEnd, task.RewardName)
                : Localization.Get("RIX_ANTIADD_POPUP_REST"));
        popup.SetButtonAccept("FE_POPUP_CONFIRM", null);
    }
}
