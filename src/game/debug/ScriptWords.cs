namespace Brinefang;

/// <summary>
/// Marks a list of words for `--script`, with what each does: a static property of type `IReadOnlyDictionary` from word to
/// action. Every feature has its own, beside its code. What begins with `show ` is a button of the scene `Popups`, too.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ScriptWordsAttribute : Attribute;

public static class ScriptWords
{
    public static IReadOnlyDictionary<string, Action> All { get; } = Marked.Methods<ScriptWordsAttribute>()
        .SelectMany(static list => (IReadOnlyDictionary<string, Action>)list.Invoke(null, null)!).ToDictionary();
}
