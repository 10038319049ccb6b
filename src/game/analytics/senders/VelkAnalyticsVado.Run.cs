namespace Brinefang;

/// <summary>Events of a run.</summary>
public sealed partial class VelkAnalyticsVado
{
    public override void ReportConsumableUsed(string item_name) => SendEvent("Economies.VirtualGoods.UsedItem", new() { ["Item"] = item_name });
}
