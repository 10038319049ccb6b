using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang.Tests;

/// <summary>What the save keeps of offers and promotions, which this edition doesn't show.</summary>
public sealed class NewsTests : RestartTest
{
    static InventoryManager Owned => King._Instance._InventoryManager;

    [Theory]
    [InlineData("Treasure Map", "Basic Map")]
    [InlineData("Shark Signal Upgrade3", "Shark Signal Upgrade1", "Shark Signal Upgrade2")]
    public void Later_step_of_an_upgrade_brings_those_before_it(string given, params string[] before)
    {
        Boot();
        GameProgress.ApplyReward(given, 1, transform: null, autoequip: true);
        Assert.All([given, .. before], static item => Assert.Equal(1, Owned.GetItemQuantity(item)));
    }

    [Fact]
    public void A_phones_offers_credits_and_prizes_are_taken_back_as_they_came()
    {
        Boot();
        var document = King._PersistenceManager.rixPersistenceData;
        var kept = new Record
        {
            ["OfferWall"] = new Record { ["Rewards"] = PersistenceUtils.SerializeList([50, 20], static gems => new Record { ["Date"] = 1_700_000_000L, ["Gems"] = gems, ["Total"] = 70, ["Given"] = gems == 50 }) },
            ["BrinCrossPromotion"] = new Record { ["Emberjaw.UserHasBeenAwarded"] = true, ["Emberjaw.NumPopupRemindersShown"] = 3 },
            ["PromoOffers_Purchased_amount"] = 2,
            ["PromoOffers_Purchased[0]"] = "Spring",
            ["PromoOffers_Purchased[1]"] = "Summer",
        };
        foreach (var (key, value) in kept) document[key] = value;
        new PersistencePopulation().ApplyData(document);
        King._PersistenceManager.SaveNow(false);
        Restart();
        King._PersistenceManager.SaveNow(false);
        document = King._PersistenceManager.rixPersistenceData;
        Assert.All(kept, one => Assert.Equal(SaveJson.Write(new Record { [one.Key] = one.Value }), SaveJson.Write(new Record { [one.Key] = document[one.Key] })));
    }

    [Fact]
    public void Credits_are_handed_out_once_in_one_message()
    {
        Boot();
        var before = Sharks.PremiumCurrency;
        OfferWallManager.Instance.OnRewardUser(new() { ["credits"] = "50" });
        OfferWallManager.Instance.OnRewardUser(new() { ["credits"] = 20 });
        Restart();
        var answers = 0;
        for (var i = 0; i < 2; i++)
        {
            OfferWallManager.Instance.ShowAndGivePendingRewards(() => answers++);
            Step(200);
        }
        Assert.Contains("50 + 20", Assert.Single(Scenes.FindAllByType<Popup_Message>()).m_messageLabel.Text);
        Assert.Equal((before + 70, 1), (Sharks.PremiumCurrency, answers));   // the first waits for the player
    }
}
