namespace Brinefang;

[Pending("there are no recharge rewards")]
public static class IAPRechargeRewards_CN
{
    /// <summary>The shark is the prize of the last step, and not owned yet.</summary>
    public static bool isLocked(SharkType shark) => false;
}
