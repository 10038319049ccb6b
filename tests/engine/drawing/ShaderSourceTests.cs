/*
 * Checks how shader text is read: its includes, uniforms, switches and compiler messages. Load
 * writes two small shaders through the base class and reads them back as one source, which the
 * tests then question. Switches are first worked out from material and global values, then handed
 * to Fragment, which turns them into defines.
 */
namespace Keel.Tests;

public sealed class ShaderSourceTests : ContentTest
{
    ShaderSource Load()
    {
        Write("shaders/fog.glsl", "uniform vec3 fogColor = vec3(0.1, 0.2, 0.3);\n#ifdef THICK\nuniform float fogStart = 5.0, fogEnd;\n#endif");
        // Includes fog twice, yet its uniforms are expected once, and ahead of rig because the
        // first include stands above it.
        Write("shaders/fish.glsl", "#include \"fog.glsl\"\n#ifdef VERTEX\nuniform vec4 rig[75];\n#endif\n#include \"fog.glsl\"\n#ifdef _Glow\n#endif");
        return ShaderSource.Load("fish");
    }

    [Fact]
    public void Uniforms_are_known_with_their_first_values() => Assert.Equal(
        [
            new("fogColor", UniformType.Vec3, 1, new Vector4(0.1f, 0.2f, 0.3f, 0)),
            new("fogStart", UniformType.Float, 1, new Vector4(5, 0, 0, 0)),
            new("fogEnd", UniformType.Float, 1, Vector4.Zero),
            new("rig", UniformType.Vec4, 75, Vector4.Zero),
        ], Load().Values);

    [Fact]
    public void Materials_and_global_values_switch_parts_on()
    {
        var source = Load();
        var (material, globals) = (new MaterialValues(), new MaterialValues());
        Assert.Equal(0ul, source.SwitchesOf(material, globals));
        material.Set("_Glow", 0.5f);
        globals.SetKeyword("THICK", true);
        Assert.Contains("#define THICK_ON\n#define _Glow_ON\n", source.Fragment(source.SwitchesOf(material, globals)));
        // 0.5 switched the part on; zero must switch it off again.
        material.Set("_Glow", 0);
        Assert.DoesNotContain("#define _Glow_ON", source.Fragment(source.SwitchesOf(material, globals)));
    }

    /// <summary>
    /// The leading number picks the file: 0 is fish, 1 the included fog. So 1(12) becomes
    /// fog.glsl:12. Text without a place is put down to fish whole.
    /// </summary>
    [Theory]
    [InlineData("0:3(9): error: `foo' undeclared\n0:4(1): error: more", "content/shaders/fish.glsl:3: `foo' undeclared")]   // as Mesa says it
    [InlineData("1(12) : error C1008: undefined variable \"x\"", "content/shaders/fog.glsl:12: undefined variable \"x\"")]
    [InlineData("ERROR: 1:7: 'x' : undeclared identifier", "content/shaders/fog.glsl:7: 'x' : undeclared identifier")]
    [InlineData("no idea", "content/shaders/fish.glsl: no idea")]
    public void Mistakes_are_named_with_file_and_line(string compiler, string expected) => Assert.Equal(expected, Load().Explain(compiler));

    [Fact]
    public void A_missing_part_is_named_with_the_place_that_asks_for_it()
    {
        Write("shaders/fish.glsl", "\n#include \"fgo.glsl\"");
        Assert.StartsWith("content/shaders/fish.glsl:2: includes \"fgo.glsl\"", Assert.Throws<ContentException>(() => ShaderSource.Load("fish")).Message);
    }
}
