using System.Collections;

namespace Brinefang;

/// <summary>The button that sells a shark's evolved form, and then changes from one form to the other.</summary>
public class UIMenu_Main_Evolve : Component
{
    public UIMenu_Main m_menuMain = null!;
    public RichLabel m_caption = null!, m_evolvePrice = null!;
    public Image m_evolveCurrencyIcon = null!;
    public SharkDiscountView m_sharkDiscountViewEvolved = null!;

    /// <summary>Until it is paid.</summary>
    public SceneObject m_priceBox = null!;

    SharkStats.Stats stats = null!;

    static SharkStats Sharks => King._Instance._SharkStats;

    public void SetShark(SharkType shark)
    {
        stats = Sharks.GetStats(shark);
        Object.SetActive(!stats.m_progress.playLocked && SharkEvolution.OtherForm(stats) != SharkType.none);
        m_caption.Text = Localization.Get(stats.isEvolution ? "MENU_UNEVOLVE" : "MENU_EVOLVE");
        var isForSale = Object.ActiveSelf && Sharks.GetStats(SharkEvolution.OtherForm(stats)).m_progress.playLocked;
        m_priceBox.SetActive(isForSale);
        m_sharkDiscountViewEvolved.Object.SetActive(false);
        if (isForSale) ShowPrice(Sharks.GetStats(SharkEvolution.OtherForm(stats)));
    }

    void ShowPrice(SharkStats.Stats evolved)
    {
        var discount = DiscountOf(evolved.sharkType);
        var isForGems = BuyingProgress.PriceOf(evolved, discount, gems: true) > 0;
        m_evolvePrice.Text = Texts.Number(BuyingProgress.PriceOf(evolved, discount, isForGems));
        m_evolveCurrencyIcon.Sprite = Atlas.GetCurrencySprite(isForGems);
        m_sharkDiscountViewEvolved.Setup(discount, isForGems);
    }

    static SharkDiscountsManager.SharkDiscount? DiscountOf(SharkType evolved) => SharkDiscountsManager.Instance.GetSharkDiscountIfExists(evolved, ignoreTimeExpiration: false);

    public void OnButton_Evolve()
    {
        if (m_menuMain.IsMenuTouchBlocked()) return;
        var other = SharkEvolution.OtherForm(stats);
        if (Sharks.GetStats(other).m_progress.playLocked) Sell(other);
        else Evolve();
    }

    void Sell(SharkType evolved)
    {
        var popup = PopupManager.Instance.GetPopup<Popup_SharkEvolve>(PopupManager.EPopupType.SharkEvolve);
        if (!popup) return;
        popup.Setup(stats.sharkType, DiscountOf(evolved));
        popup.ShowPopup(answer =>
        {
            if (answer == UIPopup.ECloseAction.AcceptButton) Evolve();
        });
    }

    /// <summary>Nothing else can be done meanwhile.</summary>
    public void Evolve() => m_menuMain.Run(EvolveSharkWithDelay(stats.sharkType, SharkEvolution.OtherForm(stats)));

    IEnumerator EvolveSharkWithDelay(SharkType from, SharkType to)
    {
        using var busy = m_menuMain.Busy.Take();
        SharkEvolution.Change(from);
        yield return SharksCarouselManager.Instance!.Whirl(to);
        King._Instance._SoundPlayer.PlaySoundEffectAtPos(SoundPlayer.SoundEffect.sfx_shark_evo, Vector3.Zero);
        m_menuMain.Celebrate(to);
    }
}
