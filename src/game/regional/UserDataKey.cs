/*
 * Builds save keys by putting an id or a date text into a fixed pattern, so that whoever writes an
 * entry and whoever reads it later meet at the same key. Nothing is stored here; with a changed
 * pattern, entries under the old key are no longer found.
 */
namespace Brinefang;

/// <summary>Where the save keeps what the regional screens remember for each day, match, task or reward.</summary>
public static class UserDataKey
{
    /// <summary>
    /// The four keys of one pack differ only at the end, so they must be given the same `dateKey`.
    /// </summary>
    public static string randomPackPID(string dateKey) => $"rix.randomPack.{dateKey}.pid";
    public static string randomPackGems(string dateKey) => $"rix.randomPack.{dateKey}.gems";
    public static string randomPackGemsClaimed(string dateKey) => $"rix.randomPack.{dateKey}.claimed";
    public static string randomPackPurchaseDateTime(string dateKey) => $"rix.randomPack.{dateKey}.pDT";
    public static string pvpClaimedReward(long matchID) => $"rix.pvp.{matchID}.c";
    public static string rechargeClaimedKey(string rewardID) => $"rix.recharge.c.{rewardID}";
    public static string taskClaimed(string tid) => $"rix.task.{tid}.c";
    public static string taskValue(string tid) => $"rix.task.{tid}.v";
    public static string crossPromotionClaimed(string cpid) => $"rix.cp.{cpid}";
}
