namespace Brinefang;

/// <summary>How many minutes a minor has played on this day, and what was spent in this month, by the server's clock.</summary>
public static class RixKidsRecordManager
{
    const string DayTime = "KIDS_ONE_DAY_RECORD_TIME", Day = "KIDS_ONE_DAY_RECORD", MonthTime = "KIDS_IAP_MONTH_TIME", Month = "KIDS_IAP_MONTH";
    const string LastPurchase = "KIDS_IAP_LAST";

    static DateTime Now => ServerTimeManager.Instance.Now;

    public static int MinutesToday => Current(DayTime, Day, IsSameDay);
    public static int SpentThisMonth => Current(MonthTime, Month, IsSameMonth);

    public static void setupKeysIfKeysNotExist()
    {
        _ = MinutesToday;
        _ = SpentThisMonth;
    }

    public static void updateDayTimeRecord(int minutes) => Add(DayTime, Day, minutes, IsSameDay);

    /// <summary>`price` in yuan. A purchase that is delivered again, because the program died before the save was written, counts once.</summary>
    public static void updateIAPRecord(int price, string transactionId)
    {
        if (Preferences.GetText(LastPurchase) == transactionId) return;
        Preferences.Set(LastPurchase, transactionId);
        Add(MonthTime, Month, price, IsSameMonth);
    }

    static void Add(string keyOfTime, string keyOfRecord, int toAdd, Func<DateTime, DateTime, bool> isSame)
    {
        Preferences.Set(keyOfRecord, Current(keyOfTime, keyOfRecord, isSame) + toAdd);
        Preferences.Save();
    }

    /// <summary>Another day or month begins with 0.</summary>
    static int Current(string keyOfTime, string keyOfRecord, Func<DateTime, DateTime, bool> isSame)
    {
        if (isSame(RixPlayerPrefHelper.getUserDataByKey(keyOfTime, DateTime.MinValue), Now)) return Preferences.GetInt(keyOfRecord);
        RixPlayerPrefHelper.setUserDataByKey(keyOfTime, Now);
        Preferences.Set(keyOfRecord, 0);
        return 0;
    }

    static bool IsSameDay(DateTime one, DateTime other) => one.Date == other.Date;
    static bool IsSameMonth(DateTime one, DateTime other) => (one.Year, one.Month) == (other.Year, other.Month);
}
