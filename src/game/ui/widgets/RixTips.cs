namespace Brinefang;

/// <summary>A short text that rises and goes. Several of them follow each other.</summary>
public sealed partial class RixTipText : Component
{
    const float speed = 100;      // units a second
    const float Way = 200, Interval = 70;

    [PerSession] static partial RixTipText? lastTrans { get; set; }

    UiRect trans = null!;

    public static void show(string messageKey)
    {
        if (Content.Load<SceneObject>("RixTipText") is { } template) GUIRoot.Instance.instantiateOnMenuLayer(template).Get<RixTipText>()!.Begin(messageKey);
    }

    void Begin(string messageKey)
    {
        trans = Get<UiRect>()!;
        GetInChildren<UILocalizePro>()!.SetKey(messageKey);
        var below = Alive(lastTrans) ? lastTrans!.trans.AnchoredPosition.Y - Interval : 0;
        trans.AnchoredPosition = new(0, Math.Min(below, 0));
        lastTrans = this;
    }

    protected override void OnUpdate()
    {
        trans.AnchoredPosition = new(0, Math.Min(trans.AnchoredPosition.Y + speed * Clock.Delta, Way));
        if (trans.AnchoredPosition.Y == Way) Destroy(Object);
    }
}

/// <summary>Lists what the player got, until a click or a key. The first moment doesn't count: it belonged to what was there before.</summary>
public sealed class RixTipReward : UIJoystickLayer
{
    public RixTipItemView m_row = null!;

    Action? onClose;
    bool noClick = true;

    /// <summary>What was bought comes in silence: the purchase itself has been heard.</summary>
    public static void show(IEnumerable<RixTipItemView.TipItem> items, Action? callback, bool isBought = false)
    {
        if (Content.Load<SceneObject>("Prefabs/RixTipReward") is not { } template) return;
        PopupManager.Instance.Layers.RememberFocus();
        var tip = GUIRoot.Instance.AddToTopLayer(template).Get<RixTipReward>()!;
        PopupManager.Instance.Layers.Add(tip);
        if (isBought) tip.Get<SoundSource>()!.Stop();
        tip.onClose = callback;
        tip.Fill(items);
    }

    void Fill(IEnumerable<RixTipItemView.TipItem> items)
    {
        Delay(m_row.Get<RixTween>()!.m_tweenDuration, () => noClick = false, realTime: true);
        new Rows<RixTipItemView>(m_row).Show([.. items], static (row, item) => row.setup(item));
    }

    protected override void OnUpdate()
    {
        if (UiInput.SubmitPressed && IsOnTop()) onClicked();
    }

    public override void OnBack() => onClicked();

    public void onClicked()
    {
        if (noClick) return;
        noClick = true;
        PopupManager.Instance.Layers.Remove(this);
        Destroy(Object);
        onClose?.Invoke();
        onClose = null;
    }
}

/// <summary>A picture and a text.</summary>
public sealed class RixTipItemView : Component
{
    public sealed record TipItem(string info, Sprite? sprite);

    public Image icon = null!;
    public RichLabel description = null!;

    public void setup(TipItem item) => (icon.Sprite, description.Text) = (item.sprite, item.info);
}
