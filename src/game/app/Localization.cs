/*
 * Answers a text lookup with the key itself, or "" for null, without looking at currentLanguage.
 */
namespace Brinefang;

public partial class Localization
{
    static readonly PerSession<Localization> only = new(static () => new());

    public static Localization instance => only.Value;
    public string currentLanguage { get; set; } = "";

    [Pending("shows keys in place of texts")] public static string Get(string? key) => key ?? "";
}
