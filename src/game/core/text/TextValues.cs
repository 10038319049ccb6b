using System.Globalization;

namespace Brinefang;

/// <summary>Prices, colours, and numbers from texts.</summary>
public static class TextValues
{
    static readonly NumberFormatInfo CommaForDecimals = NumberFormatInfo.ReadOnly(new()
    {
        CurrencyDecimalSeparator = ",",
        CurrencyGroupSeparator = ".",
        NumberDecimalSeparator = ",",
        NumberGroupSeparator = ".",
    });

    /// <summary>The number in a store's price, "1.234,56 €" included; 0 when there is none.</summary>
    public static float ExtractPriceFromString(string dirtyPrice)
    {
        var digits = "0123456789".ToCharArray();
        var (first, last) = (dirtyPrice.IndexOfAny(digits), dirtyPrice.LastIndexOfAny(digits));
        if (first < 0)
        {
            VelkLogger.LogError($"Unable to parse price: {dirtyPrice} It has no digits");
            return 0;
        }
        var number = dirtyPrice[first..(last + 1)].Replace("\u00A0", "");
        if (float.TryParse(number, NumberStyles.Currency, CultureInfo.InvariantCulture, out var price)) return price;
        return float.TryParse(number, NumberStyles.Currency, CommaForDecimals, out price) ? price : 0;
    }

    public static string ToHexString(int n) => n.ToString("X");

    /// <summary>Six digits without a #.</summary>
    public static Color HexToColor(string hex, byte alpha = 255) => Color.Parse(hex).WithAlpha(alpha / 255f);

    /// <summary>Takes the value over from a table that has it; a text that is no number counts as 0.</summary>
    public static void OverrideInt(Dictionary<string, string> dic, string stat, ref int i)
    {
        if (dic.TryGetValue(stat, out var text)) int.TryParse(text, NumberStyles.Any, CultureInfo.InvariantCulture, out i);
    }

    public static void OverrideFloat(Dictionary<string, string> dic, string stat, ref float f)
    {
        if (dic.TryGetValue(stat, out var text)) float.TryParse(text, NumberStyles.Any, CultureInfo.InvariantCulture, out f);
    }

    public static void OverrideBool(Dictionary<string, string> dic, string stat, ref bool b)
    {
        if (dic.TryGetValue(stat, out var text)) bool.TryParse(text, out b);
    }
}
