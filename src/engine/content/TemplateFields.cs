namespace Keel;

/// <summary>The second half of a load: all objects exist, now their components take their values.</summary>
static class TemplateFields
{
    static readonly Queue<(Component Component, List<TemplateLayer> Layers)> Unread = new();
    static readonly List<(Component Component, AuthoredField Field, DataNode Path)> MissingAssets = [];
    static readonly List<(Component Component, DataNode Node)> Unchecked = [];
    static bool reading;

    public static void Add(Component component, List<TemplateLayer> layers) => Unread.Enqueue((component, layers));

    public static void Read()
    {
        if (reading) return;   // whoever began goes on with these
        reading = true;
        try
        {
            while (Unread.Count > 0)
            {
                while (Unread.TryDequeue(out var next)) Read(next.Component, next.Layers);
                SetAssets();   // may bring new templates
            }
            foreach (var (component, node) in Unchecked) ValueReader.Check(component, node);
        }
        finally
        {
            Unchecked.Clear();
            reading = false;
        }
    }

    static void Read(Component component, List<TemplateLayer> layers)
    {
        for (var i = 0; i < layers.Count; i++)
        {
            var (node, source) = layers[i];
            var above = i + 1;
            ValueReader.Fill(component, node, new Place(component.Object, source.Root),
                (name, value) => name is "type" or "remove" || IsReplaced(name, layers, above) || IsLeftForLater(component, name, value));
        }
        if (component is IChecked) Unchecked.Add((component, layers[^1].Node));
    }

    /// <summary>Records add to each other; any other value hides the ones below it.</summary>
    static bool IsReplaced(string field, List<TemplateLayer> layers, int from)
    {
        for (var i = from; i < layers.Count; i++)
            if (layers[i].Node[field] is { Kind: not DataKind.Record }) return true;
        return false;
    }

    /// <summary>Assets are set at the end, so that those of a whole scene are built side by side.</summary>
    static bool IsLeftForLater(Component component, string name, DataNode value)
    {
        if (value.Text is null || FieldTable.Of(component.GetType()).Find(name) is not { } field || field.First || !field.Type.IsSubclassOf(typeof(Asset)))
            return false;
        MissingAssets.Add((component, field, value));
        return true;
    }

    static void SetAssets()
    {
        var missing = MissingAssets.ToArray();
        MissingAssets.Clear();
        Content.Prepare(missing.Select(static one => (one.Path.Text!, one.Field.Type)));
        foreach (var (component, field, path) in missing)
            Mistakes.Catch(path, () => field.Set(component, ValueReader.Read(path, field.Type, default)));
    }
}
