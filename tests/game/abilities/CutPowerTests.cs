/*
 * Cuts the powers of sharks short and checks that each shark is afterwards as it was before. Cuts
 * pairs each shark in the SharkStats prefab with the powers that Has finds on it and with four
 * interruptions. A test takes a snapshot with State, sets the power going through Starts, makes
 * sure with IsAtWork that it runs, interrupts it with Come and compares a second snapshot. The
 * names of powers and cuts are plain strings that these methods share, so a new one has to be
 * added wherever they are switched on.
 */
namespace Brinefang.Tests;

/// <summary>Whatever comes between, a shark is after its power as it was before.</summary>
public sealed class CutPowerTests : SharkTest
{
    static List<SharkStats.Stats> Sharks => Content.Load<SceneObject>("Prefabs/Managers/SharkStats")!.Get<SharkStats>()!.m_records;

    /// <summary>
    /// A shark with a button and a boost yields 2 × 4 = 8 cases. The powers are read from the
    /// prefab, because no shark is in play when the cases are listed.
    /// </summary>
    public static TheoryData<SharkType, string, string> Cuts()
    {
        var cuts = new TheoryData<SharkType, string, string>();
        foreach (var record in Sharks)
            foreach (var power in Starts.Keys.Where(power => Has(record.modelPrefab!, power)))
                foreach (var cut in (string[])["death", "a revival", "a pause", "another area"]) cuts.Add(record.sharkType, power, cut);
        return cuts;
    }

    static readonly Dictionary<string, Action<Player>> Starts = new()
    {
        ["button"] = static shark => shark.Powers.OnAcivateUltimateAbility(),
        ["boost"] = static _ => Hold(Key.LeftShift),
        ["rush"] = static shark =>
        {
            // The duration is set before the score, since the jump in score is what starts the
            // rush.
            shark.GoldRush.GoldRushDuration = 2;
            GameLogic.playerScore += 10_000_000;
        },
    };

    public static TheoryData<SharkType> Rushing => [.. Sharks.Where(static one => Has(one.modelPrefab!, "rush")).Select(static one => one.sharkType)];

    public CutPowerTests() => App.ms_spawnerManager = new SceneObject("SpawnerManager").Add<SpawnerManager>();

    /// <summary>
    /// The last arm takes any other name as a rush. It also counts rush powers on inactive
    /// children, which may not be switched on until the rush.
    /// </summary>
    static bool Has(SceneObject template, string power) => power switch
    {
        "button" => template.Get<Powers>()!.m_ultimateAbility,
        "boost" => template.Get<Powers>() is { m_ability: HeldPower, m_specialAbility: not Player.SpecialAbility.none },
        _ => template.Get<Powers>()!.m_goldRushAbility || template.GetInChildren<IRushPower>(inactiveToo: true) is not null,
    };

    [Theory, MemberData(nameof(Cuts))]
    public void A_power_that_is_cut_short_leaves_nothing_behind(SharkType shark, string power, string cut)
    {
        Play(shark, template: Sharks.Find(one => one.sharkType == shark)!.modelPrefab);
        Hold(Key.D);
        // The shark is already swimming when the first snapshot is taken, and D stays down to the
        // end, so both snapshots show the same movement.
        StepSeconds(1);
        var before = State();
        Starts[power](Shark);
        // Shorter than the two seconds of the rush, so that the cut falls in the middle of it.
        StepSeconds(0.7f);
        Assert.True(IsAtWork(power), "It hasn't begun");

        Come(cut);
        // Shift is let go only after the cut, so a boost is interrupted while its key is still
        // held.
        Release(Key.LeftShift);
        // A dead shark is looked at soon after its death. After a pause the power is left to run
        // its course, which takes longest; the other cuts end it themselves.
        StepSeconds(cut switch { "death" => 0.3f, "a pause" => 10, _ => 3 });
        // The clip is the one thing that may differ after death. Everything else in the text has
        // to match.
        if (cut == "death") before = before.Replace(", swim", ", die");
        Assert.Equal(before, State());
    }

    [Theory, MemberData(nameof(Rushing))]
    public void A_gold_rush_has_its_power_in_another_area_too(SharkType shark)
    {
        Play(shark, template: Sharks.Find(one => one.sharkType == shark)!.modelPrefab);
        Hold(Key.D);
        Starts["rush"](Shark);
        // Replaces the two seconds from Starts before a frame has passed. The steps below take
        // eight seconds, so the rush is still on at the second snapshot.
        Shark.GoldRush.GoldRushDuration = 20;
        StepSeconds(3);
        var before = State();
        // Another area means that the holds are let go, the shark leaves through one cinematic and
        // arrives through another; the rush has to take up its effects again after that.
        Shark.Holds.ReleaseAll();
        Shark.Cinematics.PrepareEnterCinematic();
        StepSeconds(2);
        Shark.Cinematics.PrepareExitCinematic();
        StepSeconds(3);
        Assert.Equal(before, State());
    }

    /// <summary>
    /// The button counts as at work for as long as it can't be fired again.
    /// </summary>
    bool IsAtWork(string power) => power switch
    {
        "button" => !Shark.Powers.m_ultimateAbility!.CanBeFired,
        "boost" => ((HeldPower)Shark.Powers.m_ability!).IsOn,
        _ => Shark.GoldRush.IsGoldRush,
    };

    void Come(string cut)
    {
        switch (cut)
        {
            case "death":
                Shark.Death.Die();
                break;
            case "a revival":
                Shark.Death.Die();
                StepSeconds(0.3f);
                // The shark is brought back while its death is only 0.3 seconds old.
                Shark.Death.ComeBackToLife(fromVideoAd: false);
                break;
            case "a pause":
                App.paused = true;
                StepSeconds(3);
                App.paused = false;
                break;
            default:
                Shark.Holds.ReleaseAll();   // also at the end of the run
                break;
        }
    }

    string State()
    {
        // A living shark gets at least 50 health, so 20 becomes 50 and 80 stays, and low health
        // can't colour the snapshot. A dead one isn't given any.
        Shark.healthPower = MathF.Max(Shark.healthPower, Shark.isDead ? 0 : 50);
        var (factors, holds) = (Shark.Factors, Shark.Holds);
        var body = Shark.GetInChildren<Model>()!;
        // One text for all, so that a failed comparison shows which value was left behind. Only
        // looping sounds and particles are listed, because one that plays once may happen to be
        // heard in one snapshot and not in the other.
        return $"""
            factors {factors.Speed.Value} {factors.BiteReach.Value} {factors.BiteStrength.Value} {factors.Damage.Value} {factors.Hunger.Value} {factors.Gravity.Value} {factors.View.Value}, time {Clock.Scale}
            steering {Shark.SharkCanMove} {Shark.MovementControl.Enabled} {holds.Carried.IsOn}, collisions {Shark.CachedCollider.Enabled} {holds.OutOfPhysics.IsOn}, {Shark.animControl.state}
            safe {Shark.IsGodMode} {holds.Invulnerable.IsOn} {holds.Unattackable.IsOn} {Shark.Wounds.NeverFlinches.IsOn}, bites {Shark.Bite.BitesAll.IsOn} {Shark.Bite.NeverShakes.IsOn} {Shark.Bite.Cause.Value}
            seen {!holds.Hidden.IsOn} {Shark.GetAllInChildren<MeshRenderer>().Count(static one => one.Enabled)}, light {body.Material.Values.Float("_EmissionIntensity")}
            heard {List(Shark.GetAllInChildren<SoundSource>().Where(static one => one.IsPlaying && one.Loops))}
            effects {List(Shark.GetAllInChildren<ParticleSystem>().Where(static one => one.IsPlaying && one.Loops))} {List(Shark.GetAllInChildren<LineRenderer>())}
            triggers {List(Shark.GetAllInChildren<Collider>().Where(static one => one.IsTrigger))}
            """;
    }

    /// <summary>
    /// Sorting makes the order of the children irrelevant. Names that occur twice stay twice, so an
    /// effect that was started a second time shows up.
    /// </summary>
    static string List(IEnumerable<Component> all) => string.Join(' ', all.Select(static one => one.Name).Order());
}
