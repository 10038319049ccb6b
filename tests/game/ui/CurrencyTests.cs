/*
 * Checks how the gold label counts up, how coin flights share out an amount and which chest icon
 * an amount gets. The first two tests boot the game and call InitializeUICurrency before they use
 * the bar, since Shown reads the label through it; the icon test asks Atlas without a boot.
 */
namespace Brinefang.Tests;

public sealed class CurrencyTests : FlowTest
{
    static CurrencyManager Manager => CurrencyManager.Instance;
    static string Shown => Manager.m_uICurrencyScript!.m_goldLabel.Text;

    [Fact]
    public void Count_goes_on_from_what_it_shows()
    {
        Boot();
        Manager.InitializeUICurrency();
        var bar = Manager.m_uICurrencyScript!;
        bar.SetGold(1000);
        bar.AddGold(25000);   // takes 2.525 s
        // About half of the 2.525 s, so about half of 25,000 is added to the first 1,000: near
        // 13,500.
        Step(76);
        var half = int.Parse(Shown, System.Globalization.NumberStyles.AllowThousands, Texts.Culture);
        Assert.InRange(half, 13000, 14000);
        // Subtracting -500 adds 500 in the middle of the count. The label must go on from where it
        // is, not jump, and end at 1,000 + 25,000 + 500.
        bar.SubstractGold(-500);
        Step();
        Assert.InRange(int.Parse(Shown, System.Globalization.NumberStyles.AllowThousands, Texts.Culture), half, half + 400);
        Step(160);
        Assert.Equal("25,500", Shown);
    }

    [Fact]
    public void Flying_coins_bring_their_shares_and_a_fourth_flight_is_counted_at_once()
    {
        Boot();
        Manager.InitializeUICurrency();
        var landed = 0;
        King._Instance._SharkStats.Currency = 4 * 9999;
        for (var flight = 0; flight < 3; flight++) Manager.PlayCurrencies(Vector3.Zero, 9999, CurrencyManager.ECurrencyType.Coins, () => landed++);
        var shares = Manager.GetAllInChildren<CurrencyParticle>().ConvertAll(icon => icon.m_amount);
        // Each flight splits 9,999 into four icons of 2,000 and one of 1,999, so that nothing is
        // lost to rounding; three flights make 12 and 3.
        Assert.Equal((12, 3), (shares.Count(share => share == 2000), shares.Count(share => share == 1999)));
        Assert.Equal(0, landed);
        Manager.PlayCurrencies(Vector3.Zero, 9999, CurrencyManager.ECurrencyType.Coins, () => landed++);
        Assert.Equal(1, landed);
        Step(180);
        Assert.Equal(4, landed);
        Assert.Equal("39,996", Shown);
    }

    [Theory]
    [InlineData(3999, CurrencyManager.ECurrencyType.Coins, "ui/icons/coins1")]
    [InlineData(4000, CurrencyManager.ECurrencyType.Coins, "ui/icons/coins2")]
    [InlineData(100, CurrencyManager.ECurrencyType.Gems, "ui/icons/gems3")]
    [InlineData(5000, CurrencyManager.ECurrencyType.Gems, "ui/icons/gems6")]
    public void Chest_is_that_of_the_nearest_amount(int amount, CurrencyManager.ECurrencyType type, string chest)
    {
        Assert.Equal(chest, Atlas.GetCurrencyIconByAmount(amount, type)!.Name);
        // The last digit of the name counts from 1 and the index from 0, so coins2 gives 1.
        Assert.Equal(chest[^1] - '1', Atlas.GetCurrencyIconIndexBySpriteName(chest));
    }
}
