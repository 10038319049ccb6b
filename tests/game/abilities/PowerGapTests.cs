/*
 * Checks that powers and worn weapons have their effects, sounds and clips, and that a power still
 * works without the first two. Ornaments finds the fields concerned by reflection: public ones for
 * an object, a particle system or a sound that are declared nullable. Two tests list such fields
 * that are null in the prefabs. Two others play each shark that has a power and put it through
 * UseAll, once with these fields emptied and once while noting clips that are asked for but
 * missing.
 */
using System.Reflection;

namespace Brinefang.Tests;

/// <summary>What a power only shows or plays may lack: it works all the same, and the gap is named here.</summary>
public sealed class PowerGapTests : SharkTest
{
    /// <summary>
    /// The type of a field is the same with and without a question mark; only this tells them
    /// apart.
    /// </summary>
    static readonly NullabilityInfoContext nullability = new();
    /// <summary>
    /// A private field found by its name, so renaming it breaks the clip test when it runs and not
    /// when it is built.
    /// </summary>
    static readonly FieldInfo Asked = typeof(ClipControl).GetField("m_startedAnim0", BindingFlags.Instance | BindingFlags.NonPublic)!;

    static List<SharkStats.Stats> Sharks => Content.Load<SceneObject>("Prefabs/Managers/SharkStats")!.Get<SharkStats>()!.m_records;

    public static TheoryData<SharkType> SharksWithPowers =>
        [.. Sharks.Where(static one => PowersOf(one.modelPrefab!).Any()).Select(static one => one.sharkType)];

    public PowerGapTests() => App.ms_spawnerManager = new SceneObject("SpawnerManager").Add<SpawnerManager>();

    /// <summary>
    /// Inactive children are searched too, because some powers lie switched off until they are
    /// used.
    /// </summary>
    static IEnumerable<Component> PowersOf(SceneObject shark) =>
        shark.GetAllInChildren<Component>(inactiveToo: true)
            .Where(static one => one is AbilityControl or IRushPower or FearRoar or TauntGrowl or LandingStunAbility or Stunner);

    /// <summary>Its effects and sounds that it can do without.</summary>
    static IEnumerable<FieldInfo> Ornaments(Component power) =>
        power.GetType().GetFields().Where(static field =>
            (field.FieldType == typeof(SceneObject) || field.FieldType == typeof(ParticleSystem) || field.FieldType == typeof(SoundSource)) &&
            nullability.Create(field).ReadState == NullabilityState.Nullable);

    [Fact]
    public void No_power_lacks_an_effect_or_a_sound()
    {
        var gaps = from shark in Sharks
                   from power in PowersOf(shark.modelPrefab!)
                   from field in Ornaments(power)
                   where field.GetValue(power) is null
                   select $"{shark.sharkType}: {power.GetType().Name}.{field.Name}";
        // The list itself is what the failure prints, so each gap names shark, component and
        // field.
        Assert.Empty(gaps);
    }

    [Fact]
    public void No_worn_weapon_lacks_an_effect_or_a_sound()
    {
        var gaps = from item in Content.Load<Content_ShopItems>("shop/items")!.mShopItems
                   where item.itemtype == ItemType.Accessory
                   from weapon in Content.Load<SceneObject>(item.PrefabResourcePath!)!.GetAll<Component>()
                   where weapon is ShootingHat or Vortex { m_alwaysEnabled: false }
                   from field in Ornaments(weapon)
                   where field.GetValue(weapon) is null
                   select $"{item.id}: {field.Name}";
        Assert.Empty(gaps);
    }

    [Theory, MemberData(nameof(SharksWithPowers))]
    public void Without_its_effects_and_sounds_a_power_works(SharkType shark)
    {
        Play(shark, template: Sharks.Find(one => one.sharkType == shark)!.modelPrefab, before: static one =>
        {
            // Empties the fields on the shark that is about to play, before it starts, so that
            // nothing can pick up an effect beforehand.
            foreach (var power in PowersOf(one.Object))
                foreach (var field in Ornaments(power)) field.SetValue(power, null);
        });
        // An effect that is used without a check for null throws in here and fails the test.
        UseAll();
        // The rush lasts two seconds and UseAll watches for four, so it has to have ended by
        // itself.
        Assert.False(Shark.GoldRush.IsGoldRush);
    }

    [Theory, MemberData(nameof(SharksWithPowers))]
    public void No_power_lacks_a_clip(SharkType shark)
    {
        Play(shark, template: Sharks.Find(one => one.sharkType == shark)!.modelPrefab);
        var clips = Shark.animControl;
        // A set, since the same missing clip is met again in frame after frame.
        var missing = new HashSet<string>();
        UseAll(() =>
        {
            // Read anew in each frame, because the clip that is asked for changes as the powers
            // take turns.
            var asked = (AnimControl.AnimID)Asked.GetValue(clips)!;
            if (!clips.IsAnimAvailable(asked)) missing.Add($"{clips.state}: {asked}");
        });
        Assert.Empty(missing);
    }

    /// <summary>Button, boost and gold rush.</summary>
    void UseAll(Action? inEachFrame = null)
    {
        var button = Shark.Powers.m_ultimateAbility;
        Shark.Powers.OnAcivateUltimateAbility();
        Hold(Key.D, Key.LeftShift);
        Watch(1);
        // A shark without a button passes. With one, the button has to be spent a second after it
        // was pressed.
        Assert.True(!button || !button.CanBeFired, "The button does nothing");
        Release(Key.LeftShift);
        // Set before the score, since the score is what starts the rush.
        Shark.GoldRush.GoldRushDuration = 2;
        GameLogic.playerScore += 10_000_000;
        Watch(4);

        void Watch(int seconds)
        {
            for (var frame = 0; frame < seconds * 60; frame++)
            {
                Step();
                // Called after the step, so it sees what this frame has asked for.
                inEachFrame?.Invoke();
            }
        }
    }
}
