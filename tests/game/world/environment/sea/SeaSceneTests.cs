/*
 * Loads the real scene and compares it with the map it was built from, which SeaMap.Current holds
 * once loading is done. Rays and a fast body test the colliders, and a counting backend measures
 * what the camera would draw at every place.
 */
namespace Brinefang.Tests;

public sealed class SeaSceneTests : EngineTest
{
    [Fact]
    public void The_sea_is_solid_where_its_map_says_so()
    {
        Assert.NotNull(Scenes.Load("Master_high"));
        var map = SeaMap.Current!;
        Step();

        foreach (var place in map.Places)
        {
            // The ray starts in open water and looks only at layer 0, so the first thing hit below
            // must be the ground, within 0.3 units of the map's floor.
            Assert.True(Physics.Ray(new Vector3(place.start, 0), -Vector3.UnitY, out var hit, layers: Physics.Mask(0)), place.name);
            Assert.Equal(map.FloorBelow(place.start.X, place.start.Y), hit.Point.Y, 0.3f);
            Assert.Contains("level_01_collision", hit.Object.Name);
        }
    }

    [Fact]
    public void Fast_sharks_stay_in_the_sea()
    {
        Scenes.Load("Master_high");
        var map = SeaMap.Current!;
        var shark = new SceneObject("Shark");
        shark.Add<CapsuleCollider>().Height = 3;
        var body = shark.Add<Body>();
        foreach (var place in map.Places)
            for (var turn = 0; turn < 8; turn++)
            {
                shark.Transform.Position = new Vector3(place.start, 0);
                for (var frame = 0; frame < 60; frame++)
                {
                    // Set again in every frame, because a collision takes the speed away and the
                    // shark would stop pressing against the wall. The eight directions are 45
                    // degrees apart.
                    body.Velocity = 60 * new Vector3(MathF.Cos(turn * MathF.PI / 4), MathF.Sin(turn * MathF.PI / 4), 0);
                    Step();
                    var at = shark.Transform.Position;
                    Assert.True(map.Clearance(at.X, at.Y) > 0, $"Left {place.name} for {at}");
                }
            }
    }

    [Theory]
    [InlineData(DeviceTier.High, 200_000)]
    [InlineData(DeviceTier.Low, 60_000)]
    public void Every_place_is_cheap_to_draw(DeviceTier tier, int triangles)
    {
        // Set before loading, so that whatever the scene chooses by tier while loading sees the
        // right one.
        Device.Tier = tier;
        Scenes.Load("Master_high");
        var cost = new CountingBackend();
        foreach (var place in SeaMap.Current!.Places)
        {
            Camera.Main!.Transform.Position = new Vector3(place.start, -60);
            Step(2);
            cost.Draw(Drawing.Prepare());
            // The lower bound matters too: an empty picture would be cheap and must not pass.
            Assert.InRange(cost.DrawCalls, 4, 300);
            Assert.True(cost.Triangles <= triangles, $"{place.name} has {cost.Triangles} triangles");
        }
    }
}
