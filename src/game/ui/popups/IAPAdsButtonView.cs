/*
 * Leads from a click through a video to its reward: Watch reports to OnAnswered, and only Success
 * goes on to Pay, which credits the balance, lets the icons fly and saves the game.
 */
namespace Brinefang;

/// <summary>A video that is watched for coins or gems.</summary>
public sealed class IAPAdsButtonView : Component
{
    public AdLocationName m_location;

    /// <summary>They fly from here.</summary>
    public Image m_currencyRect = null!;

    public void OnButton_WatchVideo()
    {
        if (!King.ShouldIgnoreButtonClick()) VideoAdsManager.Instance.Watch(m_location, OnAnswered);
    }

    void OnAnswered(AdResultType result)
    {
        if (result == AdResultType.Success) Pay(VideoAdsManager.Instance.GetReward(m_location));
    }

    void Pay(int amount)
    {
        var sharks = King._Instance._SharkStats;
        var isGems = m_location == AdLocationName.v4vcGems;
        if (isGems) sharks.AddPremiumCurrency(amount, SharkStats.EAddCurrencyMode.None);
        else sharks.AddCurrency(amount, SharkStats.EAddCurrencyMode.None);
        // The balance is credited by now, whether or not the button still exists. Only the flight
        // needs the button, for its position, and an amount above 0.
        if (this && amount > 0)
            CurrencyManager.Instance.PlayCurrencies(m_currencyRect.Transform.Position, amount, isGems ? CurrencyManager.ECurrencyType.Gems : CurrencyManager.ECurrencyType.Coins, null);
        King.SaveGame(uploadToCloudNOW: false);
    }
}
