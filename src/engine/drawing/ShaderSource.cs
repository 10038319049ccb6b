using System.Globalization;
using System.Numerics;
using System.Text;
using System.Text.RegularExpressions;

namespace Keel;

public enum UniformType { Int, Float, Vec2, Vec3, Vec4, Mat4, Sampler2D }

/// <summary>A uniform that a shader declares, with the value that it has when nobody sets one.</summary>
public sealed record ShaderValue(string Name, UniformType Type, int Length, Vector4 Default);

/// <summary>
/// The text of one shader of `content/shaders/`, both stages in one file: parts for one of them stand between
/// `#ifdef VERTEX` and `#endif`, the rest after `#else` or outside. `#include "name.glsl"` puts another file there once.
/// Every other `#ifdef NAME` asks the material: it is true while the material, or the global values, have a keyword, a
/// number other than 0, or a texture of that name. So rare effects cost nothing where they are off.
/// </summary>
public sealed partial class ShaderSource
{
    readonly List<string> files = [];
    readonly List<ShaderValue> values = [];
    readonly List<string> switches = [];
    readonly StringBuilder text = new();

    ShaderSource(string name)
    {
        Name = name;
        Include(name + ".glsl", null);
    }

    public string Name { get; }
    public IReadOnlyList<ShaderValue> Values => values;

    /// <summary>The names that it asks for with `#ifdef`.</summary>
    public IReadOnlyList<string> Switches => switches;

    public string Vertex(ulong on = 0) => Text("VERTEX", on);
    public string Fragment(ulong on = 0) => Text("FRAGMENT", on);

    /// <summary>Which of its switches are on, one bit each.</summary>
    public ulong SwitchesOf(MaterialValues material, MaterialValues globals)
    {
        var on = 0ul;
        for (var i = 0; i < switches.Count; i++)
            if (material.Says(switches[i]) || globals.Says(switches[i])) on |= 1ul << i;
        return on;
    }

    string Text(string stage, ulong on)
    {
        var start = new StringBuilder($"#version 330\n#define {stage}\n");
        for (var i = 0; i < switches.Count; i++)
            if ((on >> i & 1) != 0) start.Append($"#define {switches[i]}_ON\n");
        return start.Append(text).ToString();
    }

    /// <summary>Throws a <see cref="ContentException"/> when a file is missing.</summary>
    public static ShaderSource Load(string name) => new(name);

    /// <summary>Turns the first error of a compiler's output into "file:line: what is wrong".</summary>
    public string Explain(string compilerOutput)
    {
        foreach (var line in compilerOutput.Split('\n'))
        {
            var match = CompilerError().Match(line);
            if (!match.Success || !int.TryParse(match.Groups["file"].Value, out var file) || file >= files.Count) continue;
            return $"content/shaders/{files[file]}:{match.Groups["line"].Value}: {match.Groups["what"].Value.Trim()}";
        }
        return $"content/shaders/{Name}.glsl: {compilerOutput.Trim().ReplaceLineEndings(" ")}";
    }

    void Include(string file, (string File, int Line)? from)
    {
        if (files.Contains(file)) return;
        var path = "shaders/" + file[..^".glsl".Length];
        var source = Content.Text(path) ?? throw (from is { } place
            ? new ContentException($"content/shaders/{place.File}", place.Line, $"includes \"{file}\", which does not exist")
            : new ContentException($"content/{path}.glsl", 0, "this shader does not exist"));

        var number = files.Count;
        files.Add(file);
        text.Append($"#line 1 {number}\n");
        var lines = source.ReplaceLineEndings("\n").Split('\n');
        for (var i = 0; i < lines.Length; i++)
        {
            if (IncludeLine().Match(lines[i]) is { Success: true } include)
            {
                Include(include.Groups[1].Value, (file, i + 1));
                text.Append($"#line {i + 2} {number}\n");
                continue;
            }
            if (SwitchLine().Match(lines[i]) is { Success: true } asked && asked.Groups[2].Value != "VERTEX") lines[i] = Switch(asked);
            if (UniformLine().Match(lines[i]) is { Success: true } uniform) Declare(uniform);
            text.Append(lines[i]).Append('\n');
        }
    }

    /// <summary>The name itself stays free for the uniform.</summary>
    string Switch(Match asked)
    {
        var name = asked.Groups[2].Value;
        if (!switches.Contains(name)) switches.Add(name);
        return $"{asked.Groups[1].Value} {name}_ON";
    }

    void Declare(Match uniform)
    {
        if (!Enum.TryParse<UniformType>(uniform.Groups["type"].Value, ignoreCase: true, out var type)) return;
        foreach (Match one in UniformName().Matches(uniform.Groups["names"].Value))
        {
            var name = one.Groups["name"].Value;
            if (values.Exists(known => known.Name == name)) continue;
            var length = one.Groups["length"].Success ? int.TryParse(one.Groups["length"].Value, out var number) ? number : 0 : 1;
            values.Add(new ShaderValue(name, type, length, Default(one.Groups["value"].Value)));
        }
    }

    /// <summary>"0.5" or "vec3(1.0, 0.5, 0.2)"; a single number in brackets counts for all.</summary>
    static Vector4 Default(string value)
    {
        if (value == "") return Vector4.Zero;
        var open = value.IndexOf('(');
        var numbers = value[(open + 1)..].TrimEnd(')', ' ').Split(',').Select(text => float.Parse(text, CultureInfo.InvariantCulture)).ToArray();
        if (numbers.Length == 1) return open < 0 ? new Vector4(numbers[0], 0, 0, 0) : new Vector4(numbers[0]);
        return new Vector4(numbers[0], numbers[1], numbers.ElementAtOrDefault(2), numbers.ElementAtOrDefault(3));
    }

    [GeneratedRegex(@"^\s*#include\s+""([^""]+)""")]
    private static partial Regex IncludeLine();

    [GeneratedRegex(@"^\s*(#ifn?def)\s+(\w+)")]
    private static partial Regex SwitchLine();

    [GeneratedRegex(@"^\s*uniform\s+(?<type>\w+)\s+(?<names>[^;]+);")]
    private static partial Regex UniformLine();

    [GeneratedRegex(@"(?<name>\w+)\s*(\[(?<length>[^\]]+)\])?\s*(=\s*(?<value>vec\d\([^)]*\)|[-\d.]+))?\s*(,|$)")]
    private static partial Regex UniformName();

    // Mesa "1:23(4): error: what", others "1(23) : error C0000: what" or "ERROR: 1:23: what".
    [GeneratedRegex(@"^(ERROR:\s*)?(?<file>\d+)[:(](?<line>\d+)\)?(\(\d+\))?\s*:\s*(error\s*\w*\s*:)?(?<what>.*)$", RegexOptions.IgnoreCase)]
    private static partial Regex CompilerError();
}
