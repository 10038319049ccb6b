namespace Brinefang;

/// <summary>A reward on show over everything; a tap or a key takes it.</summary>
public class InterstitialRewards : UIJoystickLayer
{
    public Image m_rewardIcon = null!, m_currencyIcon = null!;
    public RichLabel m_amount = null!;
    [NotAuthored] public Action? m_callback;

    bool taken, hidesCurrency;

    protected override void OnCreate()
    {
        if (CurrencyManager.Instance)
        {
            hidesCurrency = CurrencyManager.Instance.isUICurrencyEnabled();
            CurrencyManager.Instance.HideUICurrency();
        }
    }

    /// <summary>Nothing is selected: it would be framed as large as the window.</summary>
    protected override void OnUpdate()
    {
        if (UiInput.SubmitPressed && IsOnTop()) OnTap();
    }

    public void Show(Sprite? icon, string text, Sprite? currency = null)
    {
        m_rewardIcon.Sprite = icon;
        m_amount.Text = text;
        m_currencyIcon.Object.SetActive(currency is not null);
        if (currency is not null) m_currencyIcon.Sprite = currency;
    }

    public override void OnBack() => OnTap();

    public void OnTap()
    {
        if (taken) return;
        taken = true;
        PopupManager.Instance.Layers.Remove(this);
        ShowCurrencyAgain();   // a next reward, which the callback may show, hides it itself
        Destroy(Object);
        m_callback?.Invoke();
    }

    protected override void OnDestroy() => ShowCurrencyAgain();

    /// <summary>Its buttons rest on while a popup still lies over the menu.</summary>
    void ShowCurrencyAgain()
    {
        if (hidesCurrency && CurrencyManager.Instance)
        {
            CurrencyManager.Instance.EnableUICurrency();
            if (PopupManager.Instance.Layers.Top is UIMenu) CurrencyManager.Instance.ShowCurrencyBar();
        }
        hidesCurrency = false;
    }
}
