namespace Brinefang;

public partial class Localization
{
    [Pending("shows keys in place of texts")] public static string Get(string? key) => key ?? "";
}
