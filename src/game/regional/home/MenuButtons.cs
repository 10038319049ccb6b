using static Brinefang.Popup_Additive_SharkPubWnds;

namespace Brinefang;

/// <summary>Base of those that depend on the shark in view: whether it is at home, at work or on a journey.</summary>
public abstract class AwayButton : ButtonOnMenu
{
    protected static SharkPub Pub => RixSharkHomeManager.Instance.Pub;

    protected SharkType Shark => Object.GetInParents<UIMenu_Main>(inactiveToo: true) is { } menu ? menu.CurrentShark : SharkType.none;

    /// <summary>What it does for the pub.</summary>
    protected SharkPubTaskReward? Task => RixSharkHomeManager.Instance.Enabled ? Pub.TaskOf(Shark) : null;

    protected static void EnterPub() => RixHomeButton.Enter(RixSharkHomeManager.SharkHomeType.sharkPub);
}

/// <summary>Leads from the main menu straight into the pub.</summary>
public sealed class SharkPubEnter : AwayButton
{
    public override bool IsShown => RixSharkHomeManager.Instance.Enabled && RixHomeButton.IsModeEnabled() && Task is null;
    protected override bool NeedsNetwork => true;
    protected override void Open() => EnterPub();
}

/// <summary>In place of Play: where the shark is, and for how long still.</summary>
public sealed class PubTaskTip : AwayButton
{
    public RichLabel m_text = null!;
    public TimeLeftLabel m_time = null!;

    bool? wasBack;

    public override bool IsShown => Task is not null;

    protected override void OnUpdate()
    {
        if (Task is not { } task) return;
        if (!task.mComplete) m_time.Show(SharkPub.SecondsLeft(task, RixSharkHomeManager.Now));
        if (task.mComplete == wasBack) return;
        wasBack = task.mComplete;
        m_time.Object.SetActive(!task.mComplete);
        m_text.Text = Localization.Get(task.mComplete ? "RIX_HOME_BAR_TASK_TIP07" : "RIX_HOME_BAR_TIP01");
    }

    protected override void Open() => EnterPub();
}

/// <summary>In place of the wardrobe: calls the shark back, from the pub or a journey. One that has come back by itself brings something.</summary>
public sealed class SharkPubStop : AwayButton
{
    public UILocalizePro m_caption = null!;

    bool IsExploring => IdleSharks.IsExploring(Shark);

    public override bool IsShown => Task is not null || IsExploring;

    protected override void OnUpdate()
    {
        var key = Task is not { } task ? "RIX_HOME_BAR_BTN13" : task.mComplete ? "RIX_HOME_RADIO_BTN02" : "RIX_HOME_BAR_BTN02";
        if (m_caption.key != key) m_caption.SetKey(key);
    }

    protected override void Open()
    {
        if (Task is not { } task) Popup_Additive_SharkPubWnds.Open(PubPopupType.StopDiscovery, Shark, ConfirmStopDiscovery);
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
        var explorer = $"{SharkStats.GetBasicSharkFromEvolved(Shark)}";
        foreach (var journey in RixManager.Instance.missionDiscovery.missions)
            if (journey.explorer == explorer) journey.stopDiscover();
        BrinAPI.savePlayerData();
    }
}
