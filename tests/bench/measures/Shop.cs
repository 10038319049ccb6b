namespace Brinefang.Bench;

/// <summary>What it takes to put the catalogue in order again, as the menu does after each purchase.</summary>
public sealed class Shop : Measure
{
    public override string Name => "shop";

    public override IEnumerable<Reading> Take()
    {
        Reset();
        Scenes.Load("Splash");
        while (!King._Instance || King._FlowManager.State != FlowManager.EState.InFrontEnd) Engine.Step();
        yield return new("the catalogue, put in order anew", InUnits(static () => King._Instance._ShopManager.Order.RebuildShop(basicOnly: false)), 1, "U");
    }
}
