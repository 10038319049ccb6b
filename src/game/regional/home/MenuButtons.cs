using static Brinefang.Popup_Additive_SharkPubWnds;

namespace Brinefang;

/// <summary>Base of those that depend on the shark in view: whether it is at home, at work or on a journey.</summary>
public abstract class AwayButton : ButtonOnMenu
{
    protected static SharkPub Pub => RixSharkHomeManager.Instance.Pub;

    protected SharkType Shark => Object.GetInParents<UIMenu_Main>(inactiveToo: true) is { } menu ? menu.CurrentShark : SharkType.none;

    /// <summary>What it does for the pub.</summary>
    protected SharkPubTaskReward? Task => RixSharkHomeManager.Instance.Enabled ? Pub.TaskOf(Shark) : null;

    protected MissionData? Journey => RixManager.Instance.missionDiscovery.JourneyOf(SharkStats.GetBasicSharkFromEvolved(Shark));

    protected static void EnterPub() => RixHomeButton.Enter(RixSharkHomeManager.SharkHomeType.sharkPub);
}

/// <summary>Leads from the main menu straight into the pub.</summary>
public sealed class SharkPubEnter : AwayButton
{
    public override bool IsShown => RixSharkHomeManager.Instance.Enabled && RixHomeButton.IsModeEnabled() && Task is null;
    protected override bool NeedsNetwork => true;
    protected override void Open() => EnterPub();
}

/// <summary>In place of Play: where the shark is, and for how long still, or that it is back with something to take.</summary>
public abstract class AwayTip : AwayButton
{
    public RichLabel m_text = null!;
    public TimeLeftLabel m_time = null!;

    bool? wasBack;

    protected void Tell(string placeKey, bool isBack, double secondsLeft)
    {
        if (!isBack) m_time.Show(secondsLeft);
        if (isBack == wasBack) return;
        wasBack = isBack;
        m_time.Object.SetActive(!isBack);
        m_text.Text = Localization.Get(isBack ? "RIX_HOME_BAR_TASK_TIP07" : placeKey);
    }
}

public sealed class PubTaskTip : AwayTip
{
    public override bool IsShown => Task is not null;

    protected override void OnUpdate()
    {
        if (Task is { } task) Tell("RIX_HOME_BAR_TIP01", task.mComplete, SharkPub.SecondsLeft(task, RixSharkHomeManager.Now));
    }

    protected override void Open() => EnterPub();
}

public sealed class DiscoveringTip : AwayTip
{
    public override bool IsShown => Task is null && Journey is not null;

    protected override void OnUpdate()
    {
        if (Journey is { } journey)
            Tell("JOURNEY_AWAY", journey.hasCompleted(RixSharkHomeManager.Now), journey.time - journey.duration(RixSharkHomeManager.Now));
    }

    protected override void Open() => MenuManager.Instance.openMissionDiscovery();
}

/// <summary>In place of the wardrobe: calls the shark back, from the pub or a journey. One that has come back by itself brings something.</summary>
public sealed class SharkPubStop : AwayButton
{
    public UILocalizePro m_caption = null!;

    /// <summary>Of the button, while the shark is away, and when it is back.</summary>
    public Sprite m_callsBack = null!, m_brings = null!;

    public override bool IsShown => Task is not null || Journey is not null;

    bool IsBack => Task?.mComplete ?? Journey?.hasCompleted(RixSharkHomeManager.Now) ?? false;

    protected override void OnUpdate()
    {
        var key = IsBack ? "RIX_HOME_RADIO_BTN02" : Task is null ? "RIX_HOME_BAR_BTN13" : "RIX_HOME_BAR_BTN02";
        if (m_caption.key == key) return;
        m_caption.SetKey(key);
        Get<Image>()!.Sprite = IsBack ? m_brings : m_callsBack;
    }

    protected override void Open()
    {
        if (Task is not { } task)
        {
            if (IsBack) MenuManager.Instance.openMissionDiscovery();
            else Popup_Additive_SharkPubWnds.Open(PubPopupType.StopDiscovery, Shark, ConfirmStopDiscovery);
        }
        else if (task.mComplete) EnterPub();
        else Popup_Additive_SharkPubWnds.Open(PubPopupType.StopTask, Shark, () =>
        {
            if (!Pub.StopTask(task)) EnterPub();   // it has just come back
        });
    }

    void ConfirmStopDiscovery()
    {
        if (!RixSharkHomeManager.KnowsTime)
        {
            BrinAPI.showNotification(Localization.Get("RIX_ACCOUNTBAND_DESC03"));
            return;
        }
        if (IsBack)
        {
            MenuManager.Instance.openMissionDiscovery();   // it has just come back
            return;
        }
        Journey?.stopDiscover();
        BrinAPI.savePlayerData();
    }
}
