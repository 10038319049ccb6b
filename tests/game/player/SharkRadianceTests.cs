/*
 * Switches the gold rush on and off directly and follows its glow through the shared shader value,
 * the shark's rim colour and its trail, stepping until the fade has got far enough.
 */
namespace Brinefang.Tests;

public sealed class SharkRadianceTests : SharkTest
{
    static Vector4 RushLight => Drawing.Globals.Numbers.GetValueOrDefault("rushLight");

    [Fact]
    public void A_gold_rush_gilds_the_water_and_the_shark_as_long_as_it_lasts()
    {
        Play();
        var skin = Shark.GetInChildren<Model>()!.Material.Values;
        var (rim, trail) = (skin.Color("_FresnelColor"), Shark.GetInChildren<TrailRenderer>()!);
        Assert.False(trail.Emitting);

        Shark.GoldRush.IsGoldRush = true;
        StepWhile(() => RushLight.W < 1);
        Assert.True(trail.Emitting);
        Assert.NotEqual(rim, skin.Color("_FresnelColor"));

        Shark.GoldRush.IsGoldRush = false;
        StepWhile(() => RushLight.W > 0);
        Assert.False(trail.Emitting);
        Assert.Equal(rim, skin.Color("_FresnelColor"));
    }

    [Fact]
    public void No_gold_is_left_when_the_shark_is_gone()
    {
        Play();
        Shark.GoldRush.IsGoldRush = true;
        // Stops in the middle of the fade. No step follows the destruction, so destroying the
        // shark must itself put the light out.
        StepWhile(() => RushLight.W < 0.5f);
        EngineObject.DestroyNow(Shark.Object);
        Assert.Equal(0, RushLight.W);
    }
}
