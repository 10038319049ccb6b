namespace Brinefang;

/// <summary>
/// The counters of coins and gems, in the menus and in a run. What comes or goes is counted through over a short time, on
/// real time, so that one sees it. Flying coins land here.
/// </summary>
public class UICurrency : Component
{
    public RichLabel m_goldLabel = null!, m_gemsLabel = null!;
    public Button m_goldButton = null!;
    public Button? m_gemsButton;
    public ButtonAddOns m_goldAddOns = null!;
    public ButtonAddOns? m_gemsAddOns;

    /// <summary>Say that there is more to buy.</summary>
    public SceneObject[] m_plusSigns = [];

    /// <summary>Shown while the owner of the ads-free pack can claim a reward.</summary>
    public SceneObject? m_alertIcon;

    /// <summary>Where flying coins and gems land.</summary>
    public Transform m_coinsPosition = null!, m_gemsPosition = null!;
    public TweenAnimation m_goldLabelTeenColor = null!, m_goldLabelTeenScale = null!;

    readonly RunningCount gold, gems;

    public UICurrency()
    {
        gold = new RunningCount(value => Write(m_goldLabel, value));
        gems = new RunningCount(value => Write(m_gemsLabel, value));
    }

    protected override void OnCreate() => Localization.instance.LocalizationChanged += OnLanguageChanged;

    protected override void OnDestroy() => Localization.StopListening(OnLanguageChanged);

    static void Write(Label label, int value) => label.Text = Texts.Number(value);

    /// <summary>Other languages part thousands in other ways.</summary>
    void OnLanguageChanged(Localization language)
    {
        SetGems(gems.Total);
        SetGold(gold.Total);
    }

    /// <summary>Up, or down for an amount below 0.</summary>
    public void Count(int amount, CurrencyManager.ECurrencyType type)
    {
        if (type == CurrencyManager.ECurrencyType.Gems)
        {
            AddGems(amount);
            SubstractGems(amount);
        }
        else
        {
            AddGold(amount);
            SubstractGold(amount);
        }
    }

    // Adding takes amounts above 0 only, subtracting those below 0
    public void AddGold(int amount)
    {
        if (amount < 1) return;
        gold.Add(amount);
        if (King._FlowManager.State != FlowManager.EState.InGame || m_goldLabelTeenColor.Playing) return;
        m_goldLabelTeenColor.Play();
        m_goldLabelTeenScale.Play();
    }

    public void AddGems(int amount) { if (amount >= 1) gems.Add(amount); }
    public void SubstractGold(int amount) { if (amount < 0) gold.Add(amount); }
    public void SubstractGems(int amount) { if (amount < 0) gems.Add(amount); }

    /// <summary>Shows a value at once; what was still to be counted is dropped.</summary>
    public void SetGold(int amount) => gold.Set(amount);
    public void SetGems(int amount) => gems.Set(amount);

    /// <summary>One flying icon has landed.</summary>
    public void OnCurrencyArrived(int amount, CurrencyManager.ECurrencyType type)
    {
        if (type == CurrencyManager.ECurrencyType.Gems) SetGems(gems.Total + amount);
        else SetGold(gold.Total + amount);
    }

    public Vector3 GetCoinsPosition() => m_coinsPosition.Position;
    public Vector3 GetGemsPosition() => m_gemsPosition.Position;

    public void OnButton_AddCurrency() => CurrencyManager.Instance.OnButton_AddCurrency();
    public void OnButton_AddCurrencyCoins() => CurrencyManager.Instance.OnButton_AddCurrencyCoins();

    /// <summary>Gives the buttons their fresh look back.</summary>
    public void ActivateCurrencyHud()
    {
        foreach (var addOns in (ReadOnlySpan<ButtonAddOns?>)[m_gemsAddOns, m_goldAddOns])
        {
            if (!addOns) continue;
            addOns.RenderAs_Disabled();
            addOns.RenderAs_Normal();
        }
    }

    /// <summary>The counters stay.</summary>
    public void CurrencyButtonsActive(bool value)
    {
        foreach (var sign in m_plusSigns) sign.SetActive(value);
        CurrencyInteractable(value);
    }

    public void CurrencyInteractable(bool value)
    {
        if (m_gemsButton) m_gemsButton.Interactable = value;
        m_goldButton.Interactable = value;
    }

    /// <summary>The pulse of the coins is over.</summary>
    public void OnCompleteTween()
    {
        m_goldLabelTeenColor.Rewind();
        m_goldLabelTeenScale.Rewind();
    }

    protected override void OnUpdate()
    {
        gems.Step();
        gold.Step();
        if (m_alertIcon) m_alertIcon.SetActive(GameProgress.BizLogic.IsAdsFree && AdsFreeOfferPackManager.Instance.IsRewardClaimable());
    }
}
