/*
 * Checks accessories from the shop's item list through to the shark that wears them, along with
 * their gameplay effects. Where a test needs an item worn, it puts the template into the inventory
 * manager's in-game list first and calls Play afterwards, since the shark is dressed from that
 * list. The remaining tests load templates or build effect objects directly and need no run.
 */
namespace Brinefang.Tests;

public sealed class WornThingTests : SharkTest
{
    static IEnumerable<ShopManager.ShopItem> Items => Content.Load<Content_ShopItems>("shop/items")!.mShopItems;

    [Theory]
    [InlineData("Reef")]
    [InlineData("Megalodon")]
    [InlineData("Kraken")]
    [InlineData("Behemoth")]
    public void Everything_that_the_shop_sells_to_wear_fits(string shark)
    {
        var worn = Items.Where(static item => item.itemtype is ItemType.Accessory or ItemType.Antidote or ItemType.FlakJacket).ToList();
        foreach (var item in worn)
        {
            var template = Content.Load<Accessory>(item.PrefabResourcePath!);
            Assert.True(template, $"{item.id} has no template");
            Assert.Equal(item.attachType, template!.m_attachType);
            Assert.NotNull(Content.Load<Sprite>(item.IconResourcePath));
            // The list has to be full before Play below; what is added here is what the count of
            // worn accessories is compared with.
            App.ms_InventoryManager.m_inGameAccessoryRefs.Add(template);
        }
        Play(template: Content.Load<SceneObject>("Prefabs/Sharks/PF_PlayerShark" + shark));
        // The mesh's extent along X serves as the shark's length, so the same limits suit small
        // and large sharks. For a length of 10, an accessory must sit within 6 of the shark's
        // position and have a Y scale from 0.2 to 3.
        var length = Shark.GetInChildren<Model>()!.Mesh!.Bounds.Size.X;
        var seen = Shark.GetAllInChildren<Accessory>(inactiveToo: true);
        Assert.Equal(worn.Count, seen.Count);
        Assert.All(seen, one => Assert.InRange(Vector3.Distance(one.Transform.Position, Shark.position), 0, length * 0.6f));
        Assert.All(seen, one => Assert.InRange(one.Transform.Scale.Y, length * 0.02f, length * 0.3f));
    }

    [Fact]
    public void Skins_and_babies_have_templates_and_skins_keep_the_places_of_their_shark()
    {
        foreach (var item in Items.Where(static item => item.itemtype is ItemType.Skin or ItemType.BabyShark or ItemType.SecondaryBabyShark))
        {
            var template = Content.Load<Accessory>(item.PrefabResourcePath!);
            Assert.True(template, $"{item.id} has no template");
            Assert.NotNull(Content.Load<Sprite>(item.IconResourcePath));
            // Baby sharks are done here; the model checks below concern skins.
            if (item.itemtype != ItemType.Skin) continue;
            var own = Content.Load<Mesh>($"models/sharks/{item.sharkExclusivityID}")!;
            Assert.Equal(own.Points.Keys, template!.m_skinModel!.Points.Keys);
            // The evolved model must be present exactly when the item names an evolved shark.
            Assert.Equal(item.sharkEvolvedExclusiveID == SharkType.none, template.m_evolvedSkinModel is null);
        }
    }

    [Fact]
    public void Effects_add_up_and_turn_into_factors()
    {
        var total = new Accessory.GameplayEffects();
        new Accessory.GameplayEffects { m_pointsMultiplier = 10, m_healthDrain = -150, m_cameraZoomOutMultiplier = 10 }.AddTo(total);
        new Accessory.GameplayEffects { m_pointsMultiplier = 15, m_cameraZoomOutMultiplier = 30, m_mineEater = true }.AddTo(total);
        // Percentages are summed first: 10 + 15 = 25 becomes 1.25. The other two sums meet limits:
        // a drain of -150 ends at 0 rather than -0.5, and a zoom of 10 + 30 = 40 ends at 1.3
        // rather than 1.4.
        total.TurnIntoFactors();
        Assert.Equal((1.25f, 0, 1.3f, true), (total.m_pointsMultiplier, total.m_healthDrain, total.m_cameraZoomOutMultiplier, total.m_mineEater));
    }

    /// <summary>Each place has rolled for its crate before the shark comes.</summary>
    [Fact]
    public void A_pirate_flag_brings_the_missing_crates()
    {
        App.ms_spawnerManager = new SceneObject("SpawnerManager").Add<SpawnerManager>();
        for (var i = 0; i < 40; i++) Content.Load<SceneObject>("Prefabs/Crates/SP_Crate")!.Instantiate(position: new(200 + 50 * i, -20, 0));
        // Without at least one dead spawner beforehand, the last assertion would prove nothing
        // about the flag.
        Assert.Contains(App.ms_spawnerManager.allSpawners, static one => one.state == Spawner.State.dead);
        App.ms_InventoryManager.m_inGameAccessoryRefs.Add(Content.Load<Accessory>("Prefabs/Accessories/PF_PirateFlag")!);
        Play();
        Assert.DoesNotContain(App.ms_spawnerManager.allSpawners, static one => one.state == Spawner.State.dead);
    }

    [Fact]
    public void Effects_are_told_in_one_line()
    {
        var effects = new Accessory.GameplayEffects
        {
            m_gold = 5,
            m_healthDrain = -12,
            m_fireImmunity = true,
            m_explosionImmunity = true,
            m_iceImmunity = true
        };
        // Ice immunity is set above yet has no words in this line, and a negative drain is told as
        // a positive resistance.
        Assert.Equal("<color=#FFC52E>金币+5%</color>、<color=#7CF08A>耐饿+12%</color>、<color=#FF9C5C>免疫火焰和爆炸</color>", effects.GetItemText());
        Assert.False(effects.IsAllZero());
        Assert.True(new Accessory.GameplayEffects().IsAllZero());
        // Named values replace the old ones, so gold goes from 5 to 40, not 45; the drain is not
        // named and stays -12.
        effects.ApplyContentChangesOnAccessory(new NestedDictionary(new() { ["gold"] = 40.0, ["mineEater"] = true }));
        Assert.Equal((40, -12, true), (effects.m_gold, effects.m_healthDrain, effects.m_mineEater));
    }

    /// <summary>Sharks of the menu are switched off as long as they are out of sight.</summary>
    [Fact]
    public void A_party_horn_is_blown_on_after_it_was_out_of_sight()
    {
        var horn = Content.Load<SceneObject>("Prefabs/Accessories/PF_PartyHorn")!
            .Instantiate(before: static one => one.Get<PartyHorn>()!.m_inactiveTime = new(1, 1)).Get<PartyHorn>()!;
        Step();
        horn.Object.SetActive(false);
        Step();
        horn.Object.SetActive(true);
        StepWhile(() => !horn.m_activeModel.Active);
    }
}
