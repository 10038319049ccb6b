using System.Reflection;

namespace Keel;

/// <summary>Finds classes by the short names of authored data: those of the engine and of everything built on it.</summary>
static class ClassNames
{
    static readonly Lazy<ILookup<string, Type>> Known = new(() => Assemblies().SelectMany(assembly => assembly.GetTypes())
        .Where(type => !type.IsGenericTypeDefinition && !type.Name.StartsWith('<'))
        .ToLookup(type => type.Name));

    /// <summary>A class that can stand where one of the `accepted` is asked for; otherwise the mistake says what is wrong.</summary>
    public static Type Find(DataNode name, params Type[] accepted)
    {
        if (name.Text is not { } text) throw name.Mistake($"expected the name of a class, found {name}");
        var namesakes = Known.Value[text].ToArray();
        var found = Array.FindAll(namesakes, type => Fits(type, accepted));
        if (found.Length == 1) return found[0];
        if (found.Length > 1) throw name.Mistake($"{found[0]} and {found[1]} are both called \"{text}\"");
        if (namesakes.Length > 0)
            throw name.Mistake(namesakes[0].IsAbstract ? $"{text} is abstract: name one of its kinds" : $"{text} is no {accepted[0].Name}");
        var known = Known.Value.SelectMany(same => same).Where(type => Fits(type, accepted)).Select(type => type.Name);
        throw name.Mistake($"there is no class \"{text}\"{Guess.Near(text, known)}");
    }

    /// <summary>It names a class, but none of those that are asked for.</summary>
    public static bool IsOther(DataNode name, Type[] accepted) =>
        name.Text is { } text && Known.Value.Contains(text) && !Known.Value[text].Any(type => Fits(type, accepted));

    static bool Fits(Type type, Type[] accepted) => !type.IsAbstract && Array.Exists(accepted, type.IsAssignableTo);

    /// <summary>The program itself and what it refers to, as far as it knows the engine.</summary>
    static IEnumerable<Assembly> Assemblies()
    {
        var engine = typeof(Content).Assembly;
        yield return engine;
        if (Assembly.GetEntryAssembly() is not { } program || program == engine) yield break;
        yield return program;
        foreach (var name in program.GetReferencedAssemblies())
        {
            if (name.Name == engine.GetName().Name || name.Name!.StartsWith("System")) continue;
            var assembly = Assembly.Load(name);
            if (assembly.GetReferencedAssemblies().Any(used => used.Name == engine.GetName().Name)) yield return assembly;
        }
    }
}

/// <summary>Suggestions for misspelt names.</summary>
static class Guess
{
    /// <summary>"; did you mean ...?" or nothing.</summary>
    public static string Near(string wrong, IEnumerable<string> names)
    {
        var allowed = Math.Max(1, wrong.Length / 3);
        var best = names.Select(name => (Name: name, Steps: Steps(wrong.ToLowerInvariant(), name.ToLowerInvariant())))
            .OrderBy(guess => guess.Steps).FirstOrDefault((Name: "", Steps: int.MaxValue));
        return best.Steps <= allowed ? $"; did you mean \"{best.Name}\"?" : "";
    }

    /// <summary>How many letters must be typed anew, left out, put in or swapped.</summary>
    static int Steps(string a, string b)
    {
        var steps = new int[a.Length + 1, b.Length + 1];
        for (var i = 0; i <= a.Length; i++)
            for (var j = 0; j <= b.Length; j++)
            {
                if (i == 0 || j == 0) { steps[i, j] = i + j; continue; }
                var typed = steps[i - 1, j - 1] + (a[i - 1] == b[j - 1] ? 0 : 1);
                steps[i, j] = Math.Min(typed, Math.Min(steps[i - 1, j], steps[i, j - 1]) + 1);
                if (i > 1 && j > 1 && a[i - 1] == b[j - 2] && a[i - 2] == b[j - 1]) steps[i, j] = Math.Min(steps[i, j], steps[i - 2, j - 2] + 1);
            }
        return steps[a.Length, b.Length];
    }
}
