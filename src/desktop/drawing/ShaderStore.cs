using System.Text;
using Raylib_cs;

namespace Brinefang.Desktop;

/// <summary>Shaders by name, compiled when first used. A broken one is told once and replaced by a plain one.</summary>
sealed unsafe class ShaderStore
{
    const string Fallback = "plain";

    sealed class Entry(ShaderSource source)
    {
        public readonly ShaderSource source = source;
        public readonly Dictionary<ulong, ShaderProgram> programs = [];
    }

    readonly Dictionary<string, Entry> entries = [];

    public ShaderProgram Get(Keel.Material material)
    {
        if (!entries.TryGetValue(material.Shader, out var entry)) entries[material.Shader] = entry = new Entry(Read(material.Shader));
        var switches = entry.source.SwitchesOf(material.Values, Drawing.Globals);
        if (entry.programs.TryGetValue(switches, out var known)) return known;
        return entry.programs[switches] = Compile(entry.source, switches) ?? Compile(ShaderSource.Load(Fallback), 0)
            ?? throw new InvalidOperationException("Even the plain shader doesn't compile");
    }

    static ShaderSource Read(string name)
    {
        try { return ShaderSource.Load(name); }
        catch (ContentException e)
        {
            Log.Error(e.Message);
            return ShaderSource.Load(Fallback);
        }
    }

    static ShaderProgram? Compile(ShaderSource source, ulong switches)
    {
        RaylibLog.Clear();
        var vertex = Compile(source.Vertex(switches), 0x8B31);
        var fragment = Compile(source.Fragment(switches), 0x8B30);
        if (RaylibLog.Failure("Compile error: ") is { } error)
        {
            Log.Error(source.Explain(error));
            return null;
        }
        var program = Rlgl.LoadShaderProgram(vertex, fragment);
        if (program != 0) return new ShaderProgram(program, source);
        Log.Error($"content/shaders/{source.Name}.glsl: its stages don't fit together: {RaylibLog.Failure("Link error: ")}");
        return null;
    }

    static uint Compile(string text, int stage)
    {
        fixed (byte* code = Encoding.UTF8.GetBytes(text + '\0')) return Rlgl.CompileShader((sbyte*)code, stage);
    }
}
