namespace Brinefang;

/// <summary>A reward on show over everything; a tap or a key takes it.</summary>
public class InterstitialRewards : Component
{
    public Image m_rewardIcon = null!, m_currencyIcon = null!;
    public RichLabel m_amount = null!;
    [NotAuthored] public Action? m_callback;

    UIPopup? covered;
    SceneObject? focus;   // before it
    bool coveredIgnoredBack, taken, hidesCurrency;

    protected override void OnCreate()
    {
        if (CurrencyManager.Instance)
        {
            hidesCurrency = CurrencyManager.Instance.isUICurrencyEnabled();
            CurrencyManager.Instance.HideUICurrency();
        }
        if (Get<Selectable>() is { } whole) whole.Navigation = Navigation.None;   // arrows must not lead to what lies below
        (focus, GUIRoot.Instance.Selected) = (GUIRoot.Instance.Selected, Object);
        covered = PopupManager.Instance.GetCurrentPopup<UIPopup>();
        if (!covered) return;
        coveredIgnoredBack = covered.m_ignoreDeviceBackButton;
        covered.m_ignoreDeviceBackButton = true;
    }

    public void Show(Sprite? icon, string text, Sprite? currency = null)
    {
        m_rewardIcon.Sprite = icon;
        m_amount.Text = text;
        m_currencyIcon.Object.SetActive(currency is not null);
        if (currency is not null) m_currencyIcon.Sprite = currency;
    }

    protected override void OnUpdate()
    {
        if (King.IsBackButtonPressed() || Input.Pressed(Key.Space) || Input.Pressed(Key.Enter)) OnTap();
    }

    public void OnTap()
    {
        if (taken) return;
        taken = true;
        ShowCurrencyAgain();   // a next reward, which the callback may show, hides it itself
        m_callback?.Invoke();
        if (covered) covered.m_ignoreDeviceBackButton = coveredIgnoredBack;
        Destroy(Object);
    }

    protected override void OnDestroy()
    {
        PopupManager.Instance.RewardInterstitialOpened = false;
        if (focus && GUIRoot.Instance && !GUIRoot.Instance.Selected) GUIRoot.Instance.Selected = focus;
        ShowCurrencyAgain();
    }

    void ShowCurrencyAgain()
    {
        if (hidesCurrency && CurrencyManager.Instance) CurrencyManager.Instance.EnableUICurrency();
        hidesCurrency = false;
    }
}
