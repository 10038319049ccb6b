/*
 * Plays a queue of won prizes, one popup at a time. `show` takes the first entry, puts a new popup
 * on the top layer and hands it the rest of the queue; closing it calls `show` again while entries
 * remain. Each popup opens its own 3D stage and destroys it along with itself.
 */
using static Brinefang.IAPRechargeRewards_CN;

namespace Brinefang;

/// <summary>Shows a prize in large, or what came in its place, until a click or a key.</summary>
public sealed class Popup_RixGetRechargeReward : UIJoystickLayer
{
    const float SecondsToGrow = 0.5f;

    public PrizeView m_item = null!;
    public RichLabel m_textName = null!;
    public SceneObject conversionObj = null!;
    public Image conversionImage = null!;
    public RichLabel conversionTextName = null!;

    SharkStage stage = null!;
    Queue<(RechargeRewardInfo Step, bool IsConversion)> others = null!;
    /// <summary>
    /// False while the prize grows, and again from the accepted click on, so one popup can't close
    /// twice and open two successors.
    /// </summary>
    bool m_canClosed;

    /// <summary>One after the other.</summary>
    public static void show(Queue<(RechargeRewardInfo Step, bool IsConversion)> prizes)
    {
        PopupManager.Instance.Layers.RememberFocus();
        var popup = GUIRoot.Instance.AddToTopLayer(Content.Load<SceneObject>("prefabs/Popup_RixGetRechargeReward")!).Get<Popup_RixGetRechargeReward>()!;
        PopupManager.Instance.Layers.Add(popup);
        popup.others = prizes;
        // The queue must hold at least one entry, as Dequeue throws on an empty one.
        popup.Init(prizes.Dequeue());
    }

    void Init((RechargeRewardInfo Step, bool IsConversion) prize)
    {
        var (step, isConversion) = prize;
        m_item.Show(step, stage = SharkStage.Open());
        m_textName.Text = step.Prize.Name;
        conversionObj.SetActive(isConversion);
        if (isConversion)
        {
            (conversionImage.Sprite, var name) = RechargeRewardInfo.CurrencyOf(step.m_conversionKey, step.m_conversionCount);
            conversionTextName.Text = Localization.Format("RECHARGE_CONVERSION", name);
        }
        Tween.Between(this, 0f, 1f, SecondsToGrow, size => m_item.Transform.LocalScale = new(size)).Eased(Ease.OutBack).OnComplete(() => m_canClosed = true);
    }

    protected override void OnUpdate()
    {
        // Only the top layer answers, so a key meant for something above it doesn't close the
        // prize.
        if (UiInput.SubmitPressed && IsOnTop()) OnImageClosedClick();
    }

    public override void OnBack() => OnImageClosedClick();

    public void OnImageClosedClick()
    {
        if (!m_canClosed) return;
        m_canClosed = false;
        PopupManager.Instance.Layers.Remove(this);
        Destroy(Object);
        if (others.Count > 0) show(others);
    }

    protected override void OnDestroy()
    {
        if (stage) Destroy(stage.Object);
    }
}
