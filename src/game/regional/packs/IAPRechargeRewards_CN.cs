namespace Brinefang;

[Pending("there are no recharge rewards")]
public static class IAPRechargeRewards_CN
{
    /// <summary>The days on which recharging counts, like "2026-12-24".</summary>
    public static string GetStartTime() => "";
    public static string GetEndTime() => "";

    /// <summary>The shark is the prize of the last step, and not owned yet.</summary>
    public static bool isLocked(SharkType shark) => false;
}
