/*
 * Checks that an item bought from the server still reaches the player when the local save on disk
 * is older than the purchase. The test earns points by requests, buys, then puts back an earlier
 * save and starts again. The item is missing until Enter prepares the shop, which brings the
 * server's sales back.
 */
namespace Brinefang.Tests;

public sealed class PointShopTests : RestartTest
{
    static RixPointShopManager Shop => RixPointShopManager.Instance;
    /// <summary>
    /// Looked up anew on each use, so after a reset it reads the new manager's item.
    /// </summary>
    static RixPointShopManager.PointShopItem Moustache => Shop.items.Single(static item => item.id == "Moustache");

    static void Enter()
    {
        StepUntil(static () => RixPVPManager.Instance.HasUserID, 2000);
        var entered = false;
        Shop.Prepare(ready => entered = ready);
        StepUntil(() => entered, 2000);
    }

    /// <summary>The points are gone by then.</summary>
    [Fact]
    public void What_the_server_has_sold_comes_although_the_program_ended_before_the_save()
    {
        Boot();
        Enter();
        foreach (var day in Enumerable.Range(1, 4))
            RixConnectionManager.Instance.SendParamsHttpRequest(RixProtocol.DAILY_EVENT,
                [RixPVPManager.Instance.UserID, "duel", $"{day}"], null, null, null, HttpVerb.Post, withAuth: true);
        Step(60);
        byte[]? save = null;
        // Keeps only the first save after this point, which doesn't yet hold the purchase.
        King._PersistenceManager.OnAfterSave += () => save ??= File.ReadAllBytes(SaveFile);
        Shop.buy(Moustache, static () => { });
        StepUntil(static () => Moustache.isOwned);

        Engine.Reset();
        foreach (var copy in (string[])["", ".temp"]) File.WriteAllBytes(SaveFile + copy, save!);
        SwitchOn();
        Boot();
        Assert.False(Moustache.isOwned);
        Enter();
        Assert.Equal((true, 0), (Moustache.isOwned, (int)RixManager.Instance.pointController.pointAmount));
    }
}
