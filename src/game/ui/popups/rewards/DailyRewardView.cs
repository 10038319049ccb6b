/*
 * Fills one tile of the daily reward and moves it between its states. Setup comes first: it finds
 * the picture and text and switches tick, rays and glow off, and SetupGiven, SetupCurrent or
 * SetupTomorrow then builds on that plain tile. PlayTick marks a reward taken while the player
 * watches. The tiles of one popup share the `chests` dictionary, so they have to be set up in the
 * order of their days.
 */
namespace Brinefang;

/// <summary>One day of the daily reward.</summary>
public sealed class DailyRewardView : Component
{
    const float SecondsToTick = 0.15f;

    public RichLabel m_dayTitle = null!, m_rewardAmount = null!;
    public Image m_rewardSprite = null!, m_tick = null!;

    /// <summary>Behind the day that can be taken, and behind tomorrow's.</summary>
    public SceneObject m_rays = null!, m_glow = null!;
    public TweenAnimation m_tween = null!;
    public Color m_gemsColor = Color.White;

    /// <summary>`chests` counts the pictures used so far: each further day shows a larger chest.</summary>
    public void Setup(int day, Dictionary<string, int> chests)
    {
        var reward = DailyRewardManager.Instance.GetReward(day);
        m_dayTitle.Text = Localization.Format("FE_POPUP_DAILYRWD_DAY_PRO", day);
        // The sku holds if skuRewarded is set or it can still be received; otherwise the type is
        // shown in its place.
        var sku = reward.skuRewarded || DailyRewardManager.CanReceive(reward.sku) ? reward.sku : reward.type;
        // Kept in the reward, not in the tile: Popup_DailyReward reads it from there, so the tiles
        // must be set up before it asks.
        reward.x2Available = sku is GameProgress.Coins or GameProgress.Gems;
        if (reward.x2Available) ShowCurrency(reward, chests);
        else if (GameProgress.SharkNamed(sku) is var shark and not SharkType.none)
            Show(Atlas.GetSharkMuseum(shark), King._Instance._SharkStats.GetStats(shark).LocalisedShortName);
        else if (King._Instance._ShopManager.GetItemFromName(sku) is { } item) Show(Atlas.GetShopItem(sku), item.LocalisedName);
        else
        {
            VelkLogger.LogError($"The reward of day {day} is \"{sku}\", which nothing is called; its tile stays empty");
            Show(null, "");
        }
        m_rewardSprite.Color = Color.White;
        m_tick.Object.SetActive(false);
        m_rays.SetActive(false);
        m_glow.SetActive(false);
    }

    void ShowCurrency(DailyRewardManager.Reward reward, Dictionary<string, int> chests)
    {
        var isGems = reward.type == GameProgress.Gems;
        // Each currency counts for itself: coins, coins, gems, coins get the places 0, 1, 0 and 2.
        var place = chests.GetValueOrDefault(reward.type);
        var chest = reward.currencyIconName != ""
            ? isGems ? Atlas.GetChestOfGems(reward.currencyIconName) : Atlas.GetChestOfCoins(reward.currencyIconName) : null;
        // Only a reward without a picture of its own uses up a place, so a named chest doesn't
        // make the later ones larger.
        if (chest is null) chests[reward.type] = place + 1;
        Show(chest ?? (isGems ? Atlas.GetChestOfGems(place) : Atlas.GetChestOfCoins(place)), Texts.Number(reward.amount));
        if (isGems) m_rewardAmount.Color = m_gemsColor;
    }

    void Show(Sprite? picture, string text) => (m_rewardSprite.Sprite, m_rewardAmount.Text) = (picture ?? Atlas.Nothing, text);

    public void SetupGiven()
    {
        // The tile may have been the current one until now, with rays and a running tween.
        Rest();
        m_tick.Object.SetActive(true);
        m_tick.FillAmount = 1;
        // Greyed, so that taken days step back; Setup turns it white again when the tile is used
        // anew.
        m_rewardSprite.Color = new Color(0.55f, 0.6f, 0.65f);
    }

    public void SetupCurrent()
    {
        m_rays.SetActive(true);
        m_tween.Play();
    }

    public void SetupTomorrow()
    {
        m_glow.SetActive(true);
        m_dayTitle.Text = Localization.Get("TID_DAILYREWARD_TOMORROW");
        m_dayTitle.Transform.ScaleTo(new Vector3(1.1f), 1).Repeat(backAndForth: true).InRealTime();
    }

    /// <summary>Draws the tick.</summary>
    public void PlayTick()
    {
        Rest();
        m_tick.Object.SetActive(true);
        // The fill follows the tween in real time, so the tick is drawn even while the game is
        // paused.
        new Tween(this, SecondsToTick, way => m_tick.FillAmount = way).InRealTime();
    }

    void Rest()
    {
        m_rays.SetActive(false);
        m_tween.Rewind();
        m_tween.Pause();
    }
}
