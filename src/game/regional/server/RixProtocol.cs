/*
 * Names the commands that requests to the regional server begin with, so that the sender and the
 * ServerSubject that answers use the same text. What follows the name in the path are the call's
 * parameters.
 */
namespace Brinefang;

/// <summary>What the regional servers can be asked, by the names that requests begin with.</summary>
public static class RixProtocol
{
    /// <summary>
    /// RegionalServer.Find tries the first two parts of a path, then the first alone, so a name can
    /// hold one slash at most.
    /// </summary>
    public const string
        SERVER_TIME = "servertime", GETACCRECHARGEINFO = "getaccrechargeinfo",
        REGISTER = "register", RENAME = "rename", SETICON = "seticon",
        QUEUE = "queue", QUEUEINFO = "queueinfo", MATCHINFO = "matchinfo", MATCHLIST = "matchlist", SCORE = "scorev2",
        WITHDRAW = "withdraw", PVP_CONFIG = "static/brin_pvp_730.txt", PVP_POINT = "pvppoint",
        POINT_SHOP_INFO = "shop", POINT_SHOP_BUY = "purchase", DAILY_EVENT = "dailyevent",
        PURCHASECARD = "purchasecard", QUERYCARDINFO = "querycardinfo", WITHDRAWCARDREWARD = "withdrawcardreward",
        CROSS_PROMOTION = "crosspromotion/brin", RESTRICTCHECK = "restrictcheck",
        GETREALNAMEINFO_GOV = "getrealnameinfo_gov", REALNAMEVERIFY_GOV = "realnameverify_gov";
}
