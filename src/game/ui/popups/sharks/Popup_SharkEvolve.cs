/*
 * Offers the evolved form of a shark at one price in one currency. Setup looks up the given shark
 * and the form it evolves into, fills both pictures and names, and keeps the type, discount and
 * price that OnButton_Buy hands to BuyingProgress. Setup therefore has to run before the button
 * can sell anything, and OnBought closes the popup once the purchase succeeds.
 */
namespace Brinefang;

/// <summary>Sells the evolved form of a shark.</summary>
public class Popup_SharkEvolve : UIPopup
{
    public Image m_normalShark = null!, m_evolvedShark = null!, m_currencyIcon = null!;
    public RichLabel m_normalSharkName = null!, m_evolvedSharkName = null!, m_priceAmount = null!;
    public SharkDiscountView m_discountView = null!;

    SharkDiscountsManager.SharkDiscount? mSharkDiscount;
    SharkType mEvolvedSharkType;
    (int Cost, bool IsGem) price;   // as shown

    public void Setup(SharkType type, SharkDiscountsManager.SharkDiscount? discount)
    {
        var stats = King._Instance._SharkStats.GetStats(type);
        var evolved = King._Instance._SharkStats.GetStats(stats.evolvedSharkType);
        (mEvolvedSharkType, mSharkDiscount) = (evolved.sharkType, discount);
        (m_normalShark.Sprite, m_normalSharkName.Text) = (Atlas.GetSharkMuseum(type), stats.LocalisedShortName);
        (m_evolvedShark.Sprite, m_evolvedSharkName.Text) = (Atlas.GetSharkMuseum(mEvolvedSharkType), evolved.LocalisedShortName);
        // Gems win as soon as the evolved form has a gem price above 0, and coins are used
        // otherwise: with 50 gems and 9000 coins, the popup asks for 50 gems.
        var isForGems = BuyingProgress.PriceOf(evolved, discount, gems: true) > 0;
        m_discountView.Setup(discount, isForGems);
        m_currencyIcon.Sprite = Atlas.GetCurrencySprite(isForGems);
        price = (BuyingProgress.PriceOf(evolved, discount, isForGems), isForGems);
        m_priceAmount.Text = Texts.Number(price.Cost);
    }

    public void OnButton_Buy()
    {
        if (!King.ShouldIgnoreButtonClick()) BuyingProgress.Instance.BuyEvolvedShark(mEvolvedSharkType, mSharkDiscount, OnBought, price.Cost, price.IsGem);
    }

    void OnBought(bool bought)
    {
        // The answer may arrive when the popup is already gone, so `this` is tested as well.
        if (bought && this) Close(ECloseAction.AcceptButton);
    }
}
