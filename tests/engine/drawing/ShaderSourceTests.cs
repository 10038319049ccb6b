namespace Keel.Tests;

public sealed class ShaderSourceTests : EngineTest
{
    public static TheoryData<string> Shaders() => [.. Content.List("shaders").Select(path => path["shaders/".Length..])];

    [Theory]
    [MemberData(nameof(Shaders))]
    public void Every_shader_finds_its_parts(string name) => Assert.NotEmpty(ShaderSource.Load(name).Vertex);

    [Theory]
    [InlineData("0:3(9): error: `foo' undeclared\n0:4(1): error: more", "content/shaders/plain.glsl:3: `foo' undeclared")]   // as Mesa says it
    [InlineData("1(12) : error C1008: undefined variable \"x\"", "content/shaders/common.glsl:12: undefined variable \"x\"")]
    [InlineData("ERROR: 1:7: 'x' : undeclared identifier", "content/shaders/common.glsl:7: 'x' : undeclared identifier")]
    [InlineData("no idea", "content/shaders/plain.glsl: no idea")]
    public void Mistakes_are_named_with_file_and_line(string compiler, string expected) =>
        Assert.Equal(expected, ShaderSource.Load("plain").Explain(compiler));

    [Fact]
    public void Uniforms_are_known_with_their_first_values()
    {
        var values = ShaderSource.Load("lit").Values.ToDictionary(value => value.Name);
        Assert.Equal(UniformType.Sampler2D, values["_MainTex"].Type);
        Assert.Equal(new Vector4(-0.35f, 0.85f, -0.4f, 0), values["_SunDirection"].Default);
    }
}
