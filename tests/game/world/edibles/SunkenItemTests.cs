/*
 * Checks that the collectables spawn as the item their place names, and that the Treasures and
 * Shells scenes hold a full set in reachable water, measured on the SeaMap.
 */
namespace Brinefang.Tests;

public sealed class SunkenItemTests : RunTest
{
    [Theory]
    [InlineData(0, TypeAttributes.TypeID.collectableItem1)]
    [InlineData(14, TypeAttributes.TypeID.collectableItem15)]
    public void The_spawner_says_which_item_it_is(int variant, TypeAttributes.TypeID expected)
    {
        var item = Content.Load<SceneObject>("Prefabs/Treasures/PF_CollectableItem")!;
        // Variants count from 0 and items from 1, so variant 14 is collectableItem15.
        Place<Spawner>(item, 0, place => (place.m_overrideVariant, place.m_overrideVariantValue) = (true, variant));
        Manager.CreateSpawnerGrid();
        Step(3);
        var found = Assert.Single(Living).Get<Edible>()!;
        Assert.Equal(expected, found.TypeID);
        Assert.Single(found.GetAllInChildren<MeshRenderer>());

        found.KillForPlayer(Edible.KillStyle.instakill);
        // IndexOf gives -1 when no flag is set, so a kill that was not recorded fails as well.
        Assert.Equal(variant, Array.IndexOf(App.ms_killManager.m_isCollectableCollected, true));
    }

    [Fact]
    public void One_of_each_lies_in_the_sea_where_a_shark_can_get_it()
    {
        Scenes.Load("Treasures", beside: true);
        var places = Scenes.FindAllByType<Spawner>(inactiveToo: true);
        // Sorted, the variants must be exactly 0, 1, 2 and so on: a missing or doubled item breaks
        // the sequence. Switched-off places count too.
        Assert.Equal(Enumerable.Range(0, KillManager.m_numCollectables), places.Select(static place => place.m_overrideVariantValue).Order());
        var map = SeaMap.Load();
        Assert.All(places, place => Assert.InRange(map.Clearance(place.Transform.Position.X, place.Transform.Position.Y), 0.8f, 4));
    }

    [Fact]
    public void A_shell_for_every_shark_lies_in_open_water()
    {
        Scenes.Load("Shells", beside: true);
        var places = Scenes.FindAllByType<MissionShellData>(inactiveToo: true);
        // One shell for each shark value from 0 to 33, in whatever order the scene holds them.
        Assert.Equal(Enumerable.Range(0, 34), places.Select(static place => (int)place.sharkType).Order());
        var map = SeaMap.Load();
        Assert.All(places, place => Assert.True(map.IsFreeWater(place.Transform.Position.X, place.Transform.Position.Y, 3)));
    }
}
