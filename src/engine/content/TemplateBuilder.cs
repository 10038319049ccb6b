using System.Numerics;

namespace Keel;

/// <summary>
/// Builds object trees from JSON. What a file says about an object lies in layers over what its base templates say: parts
/// are matched by name or class, and the uppermost value counts. First all objects and components of a tree come to be,
/// then their fields are read, so that any of them can refer to any other, also across templates.
/// </summary>
static class TemplateBuilder
{
    static readonly string[] ObjectWords = ["name", "tag", "layer", "active", "position", "rotation", "scale", "components", "children"];
    static readonly string[] RootWords = [.. ObjectWords, "extends"];
    static readonly string[] ChildWords = [.. ObjectWords, "template", "remove"];
    static readonly string[] SceneWords = ["extends", "objects", "builders"];

    /// <summary>The one shared instance of a template, or null when there is none.</summary>
    public static SceneObject? Template(string path)
    {
        if (File(path) is not var (entry, node)) return null;
        SceneObject? made = null;
        Mistakes.Catch(node, () =>
        {
            var layers = LayersOf(node, new TemplateSource(entry.Path, null), "extends");
            made = Build(layers, entry.Path[(entry.Path.LastIndexOf('/') + 1)..]);
            made.TemplatePath = entry.Path;
            Content.Remember(typeof(SceneObject), path, made);
        });
        TemplateFields.Read();
        return made;
    }

    /// <summary>One child of a template, without what only the others need; null when there is none.</summary>
    public static SceneObject? Child(string path, string name)
    {
        if (File(path) is not var (entry, node)) return null;
        var root = new SceneObject(name, template: true);
        Mistakes.Catch(node, () =>
        {
            var layers = LayersOf(node, new TemplateSource(entry.Path, null), "extends");
            foreach (var (_, source) in layers) source.Root = root;
            if (Merge(layers, "children", ChildName).Find(part => ChildName(part[0].Node) == name) is { } child) Attach(child, root);
        });
        TemplateFields.Read();
        return root.ReleaseChildren().FirstOrDefault();
    }

    /// <summary>All roots of a scene, asleep.</summary>
    public static IReadOnlyList<SceneObject>? Scene(string name)
    {
        if (File("scenes/" + name) is not var (entry, node))
        {
            Log.Error($"There is no scene \"{name}\"{Content.NearPath("scenes/" + name)}");
            return null;
        }
        var folder = new SceneObject(name, template: true);
        Mistakes.Catch(node, () =>
        {
            var source = new TemplateSource(entry.Path, null) { Root = folder };
            var layers = new List<TemplateLayer>();
            Include(node, source, layers);
            foreach (var part in Merge(layers, "objects", ChildName)) Attach(part, folder);
            foreach (var layer in layers)
                foreach (var builder in layer.Node["builders"]?.Items ?? [])
                    Mistakes.Catch(builder, () => ((ISceneBuilder)ValueReader.Record(builder, typeof(ISceneBuilder), new Place(folder, folder))).Build(folder));
        });
        TemplateFields.Read();
        return folder.ReleaseChildren();
    }

    static (ContentEntry Entry, DataNode Node)? File(string path)
    {
        foreach (var entry in Content.Folder.At(path))
            if (entry.Extension == Content.Json && Content.Parse(entry) is { } node && node["type"] is null) return (entry, node);
        return null;
    }

    /// <summary>The scenes that this one extends, then the scene itself.</summary>
    static void Include(DataNode scene, TemplateSource source, List<TemplateLayer> into)
    {
        CheckWords(scene, SceneWords);
        var bases = scene["extends"] is { } named ? named.Kind == DataKind.List ? named.Items : [named] : [];
        foreach (var name in bases)
            Mistakes.Catch(name, () =>
            {
                var (entry, node) = Base(name, "scenes/" + name.Text, source);
                Include(node, new TemplateSource(entry.Path, source) { Root = source.Root }, into);
            });
        into.Add(new TemplateLayer(scene, source));
    }

    /// <summary>What all files say about an object, from the farthest base to the file itself.</summary>
    static List<TemplateLayer> LayersOf(DataNode node, TemplateSource source, string baseWord)
    {
        var layers = new List<TemplateLayer>();
        Add(node, source, baseWord);
        return layers;

        void Add(DataNode node, TemplateSource source, string baseWord)
        {
            CheckWords(node, baseWord == "extends" ? RootWords : ChildWords);
            if (node[baseWord] is { } path)
                Mistakes.Catch(path, () =>
                {
                    var (entry, below) = Base(path, path.Text ?? "", source);
                    Add(below, new TemplateSource(entry.Path, source), "extends");
                });
            layers.Add(new TemplateLayer(node, source));
        }
    }

    static (ContentEntry, DataNode) Base(DataNode at, string path, TemplateSource usedBy)
    {
        if (File(path) is not var (entry, node)) throw at.Mistake($"there is no template {at}{Content.NearPath(path)}");
        if (usedBy.Uses(entry.Path)) throw at.Mistake($"{at} would contain itself without end");
        return (entry, node);
    }

    static void CheckWords(DataNode node, string[] known)
    {
        if (node.Kind != DataKind.Record) throw ValueReader.Expected(node, "an object {...}");
        foreach (var (word, value) in node.Fields)
            if (!known.Contains(word)) Mistakes.Add(value.Mistake($"\"{word}\" means nothing here{Guess.Near(word, known)}"));
            else if (node[word] != value) Mistakes.Add(value.Mistake($"\"{word}\" is given twice"));
    }

    static SceneObject Build(List<TemplateLayer> layers, string name)
    {
        var made = new SceneObject(name, template: true);
        foreach (var (node, source) in layers)
        {
            if (!source.Root) source.Root = made;
            Describe(made, node);
        }
        foreach (var part in Merge(layers, "components", static node => node["type"]?.Text))
            Mistakes.Catch(part[^1].Node, () => AddComponent(made, part));
        foreach (var part in Merge(layers, "children", ChildName)) Attach(part, made);
        return made;
    }

    static void Attach(List<TemplateLayer> part, SceneObject parent) => Mistakes.Catch(part[^1].Node, () =>
    {
        var layers = part.SelectMany(static layer => LayersOf(layer.Node, layer.Source, "template")).ToList();
        var child = Build(layers, ChildName(part[0].Node) ?? "Object");
        child.TemplatePath = part.Select(static layer => layer.Node["template"]?.Text).LastOrDefault(static path => path is not null);
        child.SetParentSilently(parent);
    });

    static void Describe(SceneObject made, DataNode node)
    {
        foreach (var (word, value) in node.Fields)
            Mistakes.Catch(value, () =>
            {
                switch (word)
                {
                    case "name": made.Name = Value<string>(value); break;
                    case "tag": made.Tag = Value<string>(value); break;
                    case "layer": made.Layer = Layers.Read(value); break;
                    case "active": made.SetActive(Value<bool>(value)); break;
                    case "position": made.Transform.LocalPosition = Value<Vector3>(value); break;
                    case "rotation": made.Transform.LocalRotation = Value<Quaternion>(value); break;
                    case "scale": made.Transform.LocalScale = Value<Vector3>(value); break;
                }
            });
    }

    static T Value<T>(DataNode node) => (T)ValueReader.Read(node, typeof(T), default)!;

    static void AddComponent(SceneObject owner, List<TemplateLayer> layers)
    {
        var type = layers[0].Node["type"] ?? throw layers[0].Node.Mistake("a component needs its \"type\"");
        TemplateFields.Add(owner.Add(ClassNames.Find(type, typeof(Component))), layers);
    }

    /// <summary>The name by which a child is known to files that extend this one: its own, or that of its template.</summary>
    static string? ChildName(DataNode child) =>
        child["name"]?.Text ?? (child["template"]?.Text is { } path ? path[(path.LastIndexOf('/') + 1)..] : null);

    /// <summary>
    /// Brings together what all layers say about the same parts: the first "Fin" of an upper layer changes the first "Fin" of
    /// the lower ones, the second the second, and what is left over is new.
    /// </summary>
    static List<List<TemplateLayer>> Merge(List<TemplateLayer> owners, string section, Func<DataNode, string?> nameOf)
    {
        var parts = new List<Part>();
        foreach (var (owner, source) in owners)
        {
            if (owner[section] is not { } list) continue;
            if (list.Kind != DataKind.List) Mistakes.Add(ValueReader.Expected(list, "a list [...]"));
            var inherited = parts.ToList();
            foreach (var node in list.Items)
            {
                var name = nameOf(node);
                var removes = node["remove"]?.Flag == true;
                var part = name is null ? null : inherited.Find(part => part.Name == name);
                if (part is not null) inherited.Remove(part);   // the next one of this name is another one
                else if (removes) Mistakes.Add(node.Mistake($"there is no \"{name}\" to remove"));
                else parts.Add(part = new Part(name, []));

                if (removes || node["template"] is not null) part?.Layers.Clear();
                if (!removes) part!.Layers.Add(new TemplateLayer(node, source));
            }
        }
        return parts.Where(static part => part.Layers.Count > 0).Select(static part => part.Layers).ToList();
    }

    sealed record Part(string? Name, List<TemplateLayer> Layers);
}

/// <summary>One file's words about one object or component.</summary>
readonly record struct TemplateLayer(DataNode Node, TemplateSource Source);

/// <summary>A file at the place where it is used; paths in it start at the object that it describes.</summary>
sealed class TemplateSource(string path, TemplateSource? usedBy)
{
    public SceneObject? Root { get; set; }
    public string Path => path;

    public bool Uses(string other)
    {
        for (var at = this; at is not null; at = at.UsedBy)
            if (at.Path.Equals(other, StringComparison.OrdinalIgnoreCase)) return true;
        return false;
    }

    TemplateSource? UsedBy => usedBy;
}
