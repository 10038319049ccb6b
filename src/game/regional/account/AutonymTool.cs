/*
 * Judges names and identity numbers by their form alone, without asking a service, and works out
 * ages from birth dates. Both checks return false with a text about the first test that failed,
 * and an empty text on success. The name comes back trimmed, but the number doesn't, so a caller
 * who sends it on has to trim it and raise its letter to upper case again.
 */
using System.Globalization;

namespace Brinefang;

/// <summary>What names and identity numbers look like.</summary>
public static class AutonymTool
{
    const int ShortestName = 2, LongestName = 8, Digits = 18, Oldest = 100;
    const string CheckLetters = "10X98765432";

    /// <summary>
    /// One weight for each of the first 17 digits. Their number also ends the sum in CheckLetter
    /// before the last character, which may be an X.
    /// </summary>
    static readonly int[] Weights = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2];

    static readonly IReadOnlyDictionary<string, string> Areas = new Dictionary<string, string>
    {
        ["11"] = "北京市",
        ["12"] = "天津市",
        ["13"] = "河北省",
        ["14"] = "山西省",
        ["15"] = "内蒙古自治区",
        ["21"] = "辽宁省",
        ["22"] = "吉林省",
        ["23"] = "黑龙江省",
        ["31"] = "上海市",
        ["32"] = "江苏省",
        ["33"] = "浙江省",
        ["34"] = "安徽省",
        ["35"] = "福建省",
        ["36"] = "江西省",
        ["37"] = "山东省",
        ["41"] = "河南省",
        ["42"] = "湖北省",
        ["43"] = "湖南省",
        ["44"] = "广东省",
        ["45"] = "广西壮族自治区",
        ["46"] = "海南省",
        ["50"] = "重庆市",
        ["51"] = "四川省",
        ["52"] = "贵州省",
        ["53"] = "云南省",
        ["54"] = "西藏自治区",
        ["61"] = "陕西省",
        ["62"] = "甘肃省",
        ["63"] = "青海省",
        ["64"] = "宁夏回族自治区",
        ["65"] = "新疆维吾尔自治区",
        ["81"] = "香港特别行政区",
        ["82"] = "澳门特别行政区",
        ["83"] = "台湾省",
    };

    public static bool CheckNameIsAvailed(string checkName, out string realName, out string errMsg)
    {
        // Trimmed first, so only a space inside the name is refused. Letters or digits are refused
        // only if the whole name consists of them.
        var name = checkName.Trim();
        errMsg = name.Contains(' ') ? "姓名中包含空格," + name
            : name.Length is < ShortestName or > LongestName ? $"姓名的长度太长或太短(限制：2~8 个字),{name.Length}"
            : name.All(char.IsAsciiLetter) ? "姓名中包含字符," + name
            : name.All(char.IsAsciiDigit) ? "姓名中包含数字," + name : "";
        realName = errMsg == "" ? name : "";
        return errMsg == "";
    }

    /// <summary>`gender` is 1 for a man, 0 for a woman, -1 while unknown.</summary>
    public static bool CheckCardIDIsAvailed(string cardID, out int gender, out DateTime birthday, out string area, out string errorMsg)
    {
        var id = cardID.Trim().ToUpperInvariant();
        (gender, birthday, area) = (-1, default, "");
        // The order carries the tests: the length makes the slices possible, and the digits must
        // be known as such before CheckLetter reckons with them.
        errorMsg = id.Length != Digits ? $"身份证号码长度错误，长度：{id.Length}"
            : !id[..^1].All(char.IsAsciiDigit) ? "身份证号码含有无效位数"
            : !Areas.ContainsKey(id[..2]) ? $"无效的地区序号, {id[..2]}不存在."
            : CheckLetter(id) is var letter && letter != id[^1] ? $"无效的身份证号， 应该是：{letter}， 不是：{id[^1]}" : "";
        // A number refused here leaves `gender` at -1 and `area` empty; one refused for its date
        // below has both filled in already.
        if (errorMsg != "") return false;
        (area, gender) = (Areas[id[..2]], (id[^2] - '0') % 2);

        // Eight digits with the year first sort as text just as they do as dates, so the range is
        // tested before parsing. Today and the day exactly 100 years ago still pass. A day such as
        // 20230230 lies within the range and fails only in TryParseExact.
        var born = id[6..14];
        if (string.CompareOrdinal(born, Day(Clock.Now.AddYears(-Oldest))) < 0 || string.CompareOrdinal(born, Day(Clock.Now)) > 0)
            errorMsg = $"无效的身份证号,日期无效(年龄太大或出生日期大于当前日期), 日期：{born}";
        else if (!DateTime.TryParseExact(born, "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out birthday))
            errorMsg = $"无效的出生日期, 年：{born[..4]}, 月：{born[4..6]}, 日：{born[6..]}";
        return errorMsg == "";
    }

    /// <summary>
    /// A weighted sum of 167, for example, leaves 2 when divided by 11, and the letter at index 2
    /// is X.
    /// </summary>
    static char CheckLetter(string id) => CheckLetters[Weights.Select((weight, i) => weight * (id[i] - '0')).Sum() % CheckLetters.Length];
    static string Day(DateTime date) => date.ToString("yyyyMMdd", CultureInfo.InvariantCulture);

    /// <summary>
    /// The difference in years, less one before the birthday: born on 2010-05-20, one is 13 on
    /// 2024-05-19 and 14 a day later. Someone born on 29 February grows older on 1 March in common
    /// years.
    /// </summary>
    public static int CalculateAgeCorrect(DateTime birthDate, DateTime now) =>
        now.Year - birthDate.Year - ((now.Month, now.Day).CompareTo((birthDate.Month, birthDate.Day)) < 0 ? 1 : 0);
}
