using static Silk.NET.OpenGL.GLEnum;

namespace Brinefang.Desktop;

/// <summary>Shaders by name, compiled when first used. A broken one is told once and replaced by a plain one.</summary>
sealed class ShaderStore
{
    const string Fallback = "plain";
    const double KeptFor = 120;   // seconds

    sealed class Entry(ShaderSource source)
    {
        public readonly ShaderSource source = source;
        public readonly Dictionary<ulong, ShaderProgram> programs = [];
    }

    readonly Dictionary<string, Entry> entries = [];
    bool compiled;

    public ShaderProgram Get(Keel.Material material)
    {
        if (!entries.TryGetValue(material.Shader, out var entry)) entries[material.Shader] = entry = new Entry(Read(material.Shader));
        var switches = entry.source.SwitchesOf(material.Values, Drawing.Globals);
        if (entry.programs.TryGetValue(switches, out var known)) return known;
        return entry.programs[switches] = Compile(entry.source, switches) ?? Compile(ShaderSource.Load(Fallback), 0)
            ?? throw new InvalidOperationException("Even the plain shader doesn't compile");
    }

    /// <summary>Without a graphics card each one takes two megabytes, and most sharks bring some of their own.</summary>
    public void DropIdle()
    {
        foreach (var entry in entries.Values)
            foreach (var (switches, program) in entry.programs)
                if (Clock.ExactRealTime - program.UsedAt > KeptFor && entry.programs.Remove(switches)) program.Dispose();
    }

    /// <summary>What the compiler keeps for the next shader, without a graphics card fifty megabytes. It takes them again when it has to.</summary>
    public void ForgetCompiler()
    {
        if (!compiled) return;
        compiled = false;
        if (Gl.Context.TryGetProcAddress("glReleaseShaderCompiler", out _)) Gl.ReleaseShaderCompiler();
        if (!WindowOpener.HasGraphicsCard) Task.Run(static () => SystemMemory.ReturnCode("libLLVM"));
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

    ShaderProgram? Compile(ShaderSource source, ulong switches)
    {
        PictureCosts.Heard?.Invoke($"shader {source.Name}");
        compiled = true;
        var program = Gl.CreateProgram();
        foreach (var (stage, text) in new[] { (VertexShader, source.Vertex(switches)), (FragmentShader, source.Fragment(switches)) })
        {
            var shader = Gl.CreateShader(stage);
            Gl.ShaderSource(shader, text);
            Gl.CompileShader(shader);
            if (Gl.GetShader(shader, CompileStatus) == 0)
            {
                Log.Error(source.Explain(Gl.GetShaderInfoLog(shader)));
                return null;
            }
            Gl.AttachShader(program, shader);
            Gl.DeleteShader(shader);   // when the program goes
        }
        Gl.LinkProgram(program);
        if (Gl.GetProgram(program, LinkStatus) != 0) return new ShaderProgram(program, source);
        Log.Error($"content/shaders/{source.Name}.glsl: its stages don't fit together: {Gl.GetProgramInfoLog(program)}");
        return null;
    }
}
