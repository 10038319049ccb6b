namespace Keel;

/// <summary>Pictures of models that a later screen shows, made in the background while the player looks at this one.</summary>
public static partial class Content
{
    /// <summary>One after the other, to leave the frames their cores. Who needs a picture earlier gets it as ever.</summary>
    public static async Task PaintAhead(IEnumerable<string> pictures)
    {
        foreach (var path in pictures)
        {
            try
            {
                await ParseAhead(path);
                if (ModelOf(path) is { } model) await BuildAhead<Mesh>(model);
                if (await BuildAhead<Sprite>(path) is not { } sprite) continue;
                await Task.Run(() => sprite.Texture.Pixels);
                sprite.Texture.Pack();   // most are never shown
            }
            catch (Exception e)
            {
                Log.Warning($"\"{path}\" can't be painted ahead: {e.Message}");
            }
        }
    }

    /// <summary>Builds the models of a template in the background, and those of all templates that it names: then it loads quickly.</summary>
    public static Task BuildModelsOf(string template) => BuildModelsOf(template, []);

    static async Task BuildModelsOf(string path, HashSet<string> seen)
    {
        if (!path.Contains('/') || !seen.Add(path)) return;
        await ParseAhead(path);
        if (Folder.At(path).Where(IsData).Select(Parse).FirstOrDefault() is not { } node) return;
        if (node["type"] is { } type)
        {
            if (!ClassNames.IsOther(type, ValueReader.WaysTo(typeof(Mesh)))) await BuildAhead<Mesh>(path);
            return;
        }
        await Task.Yield();
        foreach (var text in Texts(node)) await BuildModelsOf(text.TrimStart('/'), seen);
    }

    static IEnumerable<string> Texts(DataNode node) =>
        node.Text is { } text ? [text] : node.Items.Concat(node.Fields.Select(static field => field.Value)).SelectMany(Texts);

    static string? ModelOf(string picture) =>
        Folder.At(picture).Where(IsData).Select(ParseRecord).OfType<DataNode>().Select(record => WithBase(record)["Model"]?.Text).FirstOrDefault();

    /// <summary>Whoever reads a broken file next says what is wrong with it.</summary>
    static async Task ParseAhead(string path)
    {
        foreach (var file in Folder.At(path).Where(IsData).Where(static file => !Parsed.ContainsKey(file)).ToArray())
        {
            var parsing = Task.Run(() => DataNode.Parse(file.Shown, File.ReadAllBytes(file.File)));
            await Task.WhenAny(parsing);
            if (parsing.IsCompletedSuccessfully) Parsed.TryAdd(file, parsing.Result);
        }
    }

    static async Task<T?> BuildAhead<T>(string path) where T : class
    {
        await ParseAhead(path);
        if (Loaded.ContainsKey((typeof(T), path)) || ReadData(path, typeof(T)) is not (_, IRecipe<T> recipe)) return Load<T>(path);
        var built = await Task.Run(recipe.Build);
        if (!Loaded.ContainsKey((typeof(T), path))) Remember(typeof(T), path, built);
        return Load<T>(path);
    }
}
