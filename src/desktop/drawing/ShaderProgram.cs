/*
 * Wraps one linked shader program and sends it only the uniforms that differ from what it already
 * holds. The constructor finds the uniforms that the program really has and gives each sampler a
 * texture unit. Use then compares version numbers to decide what may be out of date, and Set and
 * Picture look each value up by name, from the material outwards to the globals. Use has to run
 * before each draw, as it also binds the textures.
 */
namespace Brinefang.Desktop;

/// <summary>A compiled shader, and what its uniforms hold at the moment.</summary>
sealed unsafe class ShaderProgram : IDisposable
{
    readonly uint id;
    readonly Slot[] slots;
    readonly int viewProjection, rig;

    MaterialValues? material;
    int materialVersion, globalsVersion, passVersion, view;
    MeshRig? rigSet;
    Keel.Texture? skin;

    sealed class Slot(ShaderValue value, int location, int textureSlot)
    {
        public readonly ShaderValue value = value;
        public readonly int location = location, textureSlot = textureSlot;
        /// <summary>
        /// NaN equals nothing, not even itself, so the first Set always sends its value.
        /// </summary>
        public Vector4 current = new(float.NaN);
    }

    public ShaderProgram(uint id, ShaderSource source)
    {
        this.id = id;
        viewProjection = Gl.GetUniformLocation(id, "viewProjection");
        rig = Gl.GetUniformLocation(id, "rig");
        var found = new List<Slot>();
        var textures = 0;
        // Gl.Uniform1 below writes to the program in use, so this has to come first.
        Gl.UseProgram(id);
        foreach (var value in source.Values)
        {
            var location = Gl.GetUniformLocation(id, value.Name);
            // A location of -1 means that the linked program has no such uniform. The other two
            // are sent by Use itself.
            if (location < 0 || location == viewProjection || location == rig) continue;
            // Samplers count up from unit 0; -1 marks a plain number. TextureStore tracks units 0
            // to 14 only.
            var slot = new Slot(value, location, value.Type == UniformType.Sampler2D ? textures++ : -1);
            if (slot.textureSlot >= 0) Gl.Uniform1(location, slot.textureSlot);
            found.Add(slot);
        }
        slots = [.. found];
    }

    /// <summary>In seconds of real time.</summary>
    public double UsedAt { get; private set; }

    public void Dispose() => Gl.DeleteProgram(id);

    /// <summary>
    /// Makes it the shader in use, with the values of one material, and the texture that is shown where the material has
    /// none.
    /// </summary>
    public void Use(Keel.Material with, Keel.Texture? picture, MeshRig? posing, ShaderView from, TextureStore textures)
    {
        Gl.UseProgram(id);
        // ShaderView counts up from 0 before a camera draws, so a new program, whose view is 0,
        // gets its matrix at first use.
        if (view != from.Number)
        {
            (view, UsedAt) = (from.Number, Clock.ExactRealTime);
            var toScreen = from.ToScreen;
            Gl.UniformMatrix4(viewProjection, 1, false, (float*)&toScreen);
        }
        var pass = from.Values;
        // Compared before the next line overwrites the versions.
        var samePass = passVersion == pass.Version && globalsVersion == Drawing.Globals.Version;
        (passVersion, globalsVersion) = (pass.Version, Drawing.Globals.Version);
        if (!samePass || material != with.Values || materialVersion != with.Values.Version)
        {
            (material, materialVersion) = (with.Values, with.Values.Version);
            foreach (var slot in slots)
                if (slot.textureSlot < 0) Set(slot, pass);
        }
        skin = picture;
        // Units are shared by all programs, so textures are bound at each use; TextureStore skips
        // those already in place.
        foreach (var slot in slots)
            if (slot.textureSlot >= 0) textures.Bind(slot.textureSlot, Picture(slot.value.Name, pass));
        if (rig >= 0 && posing is not null && posing != rigSet)
        {
            rigSet = posing;
            fixed (Vector4* rows = rigSet.Rows) Gl.Uniform4(rig, (uint)rigSet.Rows.Length, (float*)rows);
        }
    }

    /// <summary>
    /// The skin stands in only for _MainTex, and only if the material has no texture of its own.
    /// Null ends up as white in TextureStore.Bind.
    /// </summary>
    Keel.Texture? Picture(string name, MaterialValues pass)
    {
        if (material!.Texture(name) is { } own) return own;
        return name == "_MainTex" && skin is not null ? skin : pass.Texture(name) ?? Drawing.Globals.Texture(name);
    }

    void Set(Slot slot, MaterialValues pass)
    {
        var name = slot.value.Name;
        // The first of material, pass and globals that knows the name wins. Failing that, a
        // keyword of this name that is on counts as 1 in all four components.
        if (!material!.Numbers.TryGetValue(name, out var value) && !pass.Numbers.TryGetValue(name, out value)
            && !Drawing.Globals.Numbers.TryGetValue(name, out value))
            value = material.Keyword(name) || Drawing.Globals.Keyword(name) ? Vector4.One : slot.value.Default;
        // Uniforms stay with their program while others are in use, so this memory holds between
        // calls.
        if (slot.current == value) return;
        slot.current = value;
        switch (slot.value.Type)
        {
            case UniformType.Int: Gl.Uniform1(slot.location, (int)value.X); break;
            case UniformType.Float: Gl.Uniform1(slot.location, value.X); break;
            case UniformType.Vec2: Gl.Uniform2(slot.location, value.X, value.Y); break;
            case UniformType.Vec3: Gl.Uniform3(slot.location, value.X, value.Y, value.Z); break;
            default: Gl.Uniform4(slot.location, value); break;
        }
    }
}
