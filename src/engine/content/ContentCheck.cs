/*
 * Walks the content folder's entries and sends each through the reading that suits its extension,
 * top-level fields and path. Mistakes land in the list that `Mistakes.During` opens, so one bad
 * file doesn't hide the next. Recipes are only gathered on the way and built together afterwards,
 * still inside that collection.
 */
namespace Keel;

/// <summary>Reads everything under the content folder as the game would, and lists what is wrong with it.</summary>
public static class ContentCheck
{
    public static IReadOnlyList<ContentException> Run() => Mistakes.During(static () =>
    {
        var recipes = new List<(ContentEntry, IRecipe<object>)>();
        foreach (var entry in Content.Folder.All) Check(entry, recipes);
        Content.Build(recipes);
        // The extension is part of the key, so a picture beside a record of the same name is no
        // twin, while `ui/Shop.png` and `ui/shop.png` are.
        foreach (var same in Content.Folder.All.GroupBy(static entry => entry.Path + entry.Extension, StringComparer.OrdinalIgnoreCase))
            if (same.Skip(1).FirstOrDefault() is { } twin)
                Mistakes.Add(new ContentException(twin.Shown, 1, $"differs from {same.First().Shown} only in the case of letters"));
    }).OrderBy(static mistake => mistake.File, StringComparer.Ordinal).ThenBy(static mistake => mistake.Line).ToList();

    static void Check(ContentEntry entry, List<(ContentEntry, IRecipe<object>)> recipes)
    {
        if (Content.CheckWithReaders(entry)) return;
        // A record with a "type" is recognised before the folder is looked at, so one below
        // `scenes/` isn't built as a scene.
        if (entry.Extension == Content.Document) Content.Parse(entry);
        else if (entry.Extension != Content.Json) CheckName(entry);
        else if (Content.Parse(entry) is not { } node) return;
        else if (node["type"] is not null) CheckRecord(entry, node, recipes);
        else if (entry.Path.StartsWith("scenes/", StringComparison.OrdinalIgnoreCase)) Content.BuildScene(entry.Path["scenes/".Length..]);
        else Content.Load<SceneObject>(entry.Path);
    }

    static void CheckRecord(ContentEntry entry, DataNode node, List<(ContentEntry, IRecipe<object>)> recipes) => Mistakes.Catch(node, () =>
    {
        if (ValueReader.Unfinished(Content.WithBase(node), typeof(object), default) is IRecipe<object> recipe) recipes.Add((entry, recipe));
    });

    static void CheckName(ContentEntry entry)
    {
        if (entry.Extension.EndsWith(Content.Json))
            Mistakes.Add(new ContentException(entry.Shown, 1, $"nothing reads files that end with \"{entry.Extension}\""));
    }
}
