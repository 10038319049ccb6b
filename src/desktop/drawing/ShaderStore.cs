using System.Text;
using Raylib_cs;

namespace Brinefang.Desktop;

/// <summary>Shaders by name, compiled when first used. A broken one is told once and replaced by a plain one.</summary>
sealed unsafe class ShaderStore
{
    const string Fallback = "plain";

    readonly Dictionary<string, ShaderProgram> programs = [];

    public ShaderProgram Get(string name)
    {
        if (programs.TryGetValue(name, out var known)) return known;
        return programs[name] = Load(name) ?? (name == Fallback ? throw new InvalidOperationException("Even the plain shader doesn't compile") : Get(Fallback));
    }

    static ShaderProgram? Load(string name)
    {
        try
        {
            var source = ShaderSource.Load(name);
            RaylibLog.Clear();
            var vertex = Compile(source.Vertex, 0x8B31);
            var fragment = Compile(source.Fragment, 0x8B30);
            if (RaylibLog.Failure("Compile error: ") is { } error) { Log.Error(source.Explain(error)); return null; }
            var program = Rlgl.LoadShaderProgram(vertex, fragment);
            if (program != 0) return new ShaderProgram(program, source);
            Log.Error($"content/shaders/{name}.glsl: its stages don't fit together: {RaylibLog.Failure("Link error: ")}");
        }
        catch (ContentException e) { Log.Error(e.Message); }
        return null;
    }

    static uint Compile(string text, int stage)
    {
        fixed (byte* code = Encoding.UTF8.GetBytes(text + '\0')) return Rlgl.CompileShader((sbyte*)code, stage);
    }
}
