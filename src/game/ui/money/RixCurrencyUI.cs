/*
 * Shows a reward as two groups, currency and points, and later sends the visible ones flying to
 * the counters. showQuantities must come first: showEffect keeps no record of its own but reads
 * the choice back from the scene, the currency from the active gem icon and the presence of a
 * reward from the group's parent.
 */
namespace Brinefang;

/// <summary>A reward of coins or gems, and of points, that can fly to the counters.</summary>
public class RixCurrencyUI : Component
{
    public SceneObject coin = null!, gem = null!;
    public RixQuantities quantities = null!, pointAmount = null!;
    public Transform point = null!;

    /// <summary>A reward of 0 hides its group.</summary>
    public void showQuantities(int amount, bool isGem, bool step, int point)
    {
        if (amount == 0) quantities.Object.Parent!.SetActive(false);
        else
        {
            gem.SetActive(isGem);
            coin.SetActive(!isGem);
            quantities.setQuantities(amount, step);
        }
        if (point == 0) pointAmount.Object.Parent!.SetActive(false);
        else pointAmount.setQuantities(point, step);
    }

    public void showEffect()
    {
        var isGem = gem.ActiveSelf;
        // quantities.amount is the target of the count, so the full reward flies even while the
        // number is still climbing.
        if (quantities.Object.Parent!.ActiveSelf)
            CurrencyManager.Instance.PlayCurrencies((isGem ? gem : coin).Transform.Position, quantities.amount,
                isGem ? CurrencyManager.ECurrencyType.Gems : CurrencyManager.ECurrencyType.Coins, null);
        if (pointAmount.Object.Parent!.ActiveSelf) CurrencyManager.Instance.playPoints(point.Position, pointAmount.amount, null);
    }
}
