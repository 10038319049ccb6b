namespace Brinefang;

/// <summary>An icon with an amount of coins or gems.</summary>
public class CurrencyView : Component
{
    public Image icon = null!;
    public RichLabel amount = null!;

    public void setCoins(int count) => Show(count, isGem: false);
    public void setGems(int count) => Show(count, isGem: true);

    void Show(int count, bool isGem)
    {
        icon.Sprite = Atlas.GetCurrencySprite(isGem);
        amount.Text = Texts.Number(count);
    }
}
