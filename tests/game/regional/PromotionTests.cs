/*
 * Claims the reward of the first promoted app: refused until the app is installed, paid once with
 * 30, and refused again after a restart.
 */
namespace Brinefang.Tests;

public sealed class PromotionTests : RestartTest
{
    [Fact]
    public void Sibling_game_pays_once_and_only_who_has_it()
    {
        Boot();
        var app = BrinCrossPromotion.Instance.apps[0];
        var before = Sharks.PremiumCurrency;
        Assert.False(app.onClaimed());
        app.isAppInstalled = true;
        Assert.True(app.onClaimed());
        Restart();
        app = BrinCrossPromotion.Instance.apps[0];
        app.isAppInstalled = true;
        Assert.Equal((false, before + 30), (app.onClaimed(), Sharks.PremiumCurrency));
    }
}
