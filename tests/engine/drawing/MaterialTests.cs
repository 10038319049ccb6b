/*
 * Checks that a material reads its named values from JSON, derives its way of drawing from them,
 * and shares none of them with a copy. Values are set and read by their names, so a misspelt name
 * in a test would not be caught by the compiler.
 */
namespace Keel.Tests;

public sealed class MaterialTests : ContentTest
{
    [Fact]
    public void Values_are_authored_by_name()
    {
        Write("gold.json", """
            { "type": "Material", "Shader": "lit", "Values": { "_Alpha": 0.5, "_Tint": "#FF0000", "_PlaneNormal": [0, 1, 0], "TINT_ON": true } }
            """);
        var material = Content.Load<Material>("gold")!;
        Assert.Equal(0.5f, material.Values.Float("_Alpha"));
        Assert.Equal(new Color(1, 0, 0), material.Values.Color("_Tint"));
        Assert.Equal(1, material.Values.Vector("_PlaneNormal").Y);
        Assert.True(material.Values.Keyword("TINT_ON"));
    }

    /// <summary>
    /// DrawnBlend and Queue follow _Alpha in both directions: 0.9 moves an opaque material to Alpha
    /// and queue 3000, and 1 brings the opaque blend back.
    /// </summary>
    [Fact]
    public void A_solid_material_turns_transparent_while_it_fades()
    {
        var material = new Material();
        Assert.Equal((Blend.Opaque, 2000), (material.DrawnBlend, material.Queue));
        material.Values.Set("_Alpha", 0.9f);
        Assert.Equal((Blend.Alpha, 3000), (material.DrawnBlend, material.Queue));
        material.Values.Set("_Alpha", 1);
        Assert.Equal(Blend.Opaque, material.DrawnBlend);
    }

    [Fact]
    public void A_copy_has_values_of_its_own()
    {
        var material = new Material();
        material.Values.Set("_Alpha", 0.3f);
        var copy = material.Copy();
        // The copy is changed after it was made, so a shared set of values would show up as 0.6 in
        // the first material.
        copy.Values.Set("_Alpha", 0.6f);
        Assert.Equal(0.3f, material.Values.Float("_Alpha"));
    }
}
