namespace Brinefang;

/// <summary>Words that no name may hold. The stand-in of the partner goes by them.</summary>
public static class RixTextCheck
{
    const string Words = "rixTextSensitive";

    public static bool hasSensitiveWord(string text) =>
        (Content.Text(Words) ?? "").Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Any(text.Contains);
}
