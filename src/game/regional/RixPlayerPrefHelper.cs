namespace Brinefang;

/// <summary>Times among the preferences of the device.</summary>
[Pending("no time is kept")]
public static class RixPlayerPrefHelper
{
    public static DateTime getUserDataByKey(string key, DateTime otherwise) => otherwise;
    public static void setUserDataByKey(string key, DateTime value) { }
}
