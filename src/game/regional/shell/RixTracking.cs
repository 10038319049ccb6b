/*
 * Takes reports of gems, currency changes and spending and drops them, so callers need no check of
 * their own.
 */
namespace Brinefang;

[Pending("nobody is told")]
public class RixTracking
{
    public static void saveMe(int gemAmount) { }
    public static void currencyChange(Currency.Type kind, int amount, VelkAnalytics.CURRENCY_SOURCES source) { }
    public static void economySink(string sink, string virtualGood, string currency, int buyNumber, int amount) { }
}
