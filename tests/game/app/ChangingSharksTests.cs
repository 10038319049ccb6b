/*
 * Starts each power of the sharks in a running game, interrupts it and checks that the shark,
 * camera, sound and light return to what they were. The table Powers says how a power is started
 * and how to tell that it works. For each entry the test calls Begin once, takes a Condition with
 * Now, and then goes through four cuts: Prepare restores the surroundings, the power starts, Come
 * interrupts it, and a new Condition is compared with the first. The scene and the held keys are
 * shared between the cuts, so Prepare and Come have to clean up after the one before.
 */
using Area = Brinefang.AreaTransitionManager.Area;

namespace Brinefang.Tests;

/// <summary>Powers that take the shark's body, colours or light, in the real sea: whatever comes between, all is as before afterwards.</summary>
public sealed class ChangingSharksTests : FlowTest
{
    const int Noon = 12, Midnight = 0;

    /// <summary>
    /// Start sets the power off and Works tells whether it is still on. Hour is the UTC hour the
    /// device clock shows, and LastsThroughPause says what Works must answer after a long pause.
    /// </summary>
    sealed record Power(SharkType Shark, Action Start, Func<bool> Works, int Hour = Noon, bool LastsThroughPause = true);

    /// <summary>What a power may have taken.</summary>
    sealed record Condition(bool Steered, bool Solid, bool Vulnerable, bool Attackable, bool Visible,
        float SeenThrough, bool Followed, float Pace, bool Blurred, int Speed, bool Flies, bool Loud,
        int Triggers, AnimControl.State Clip, bool Angry, float Glow, float View, Color Light);

    /// <summary>
    /// Looked up at each use, so the functions in the static table reach the player of the scene
    /// that is loaded now.
    /// </summary>
    static Player Shark => GameLogic.ms_player;

    /// <summary>
    /// The keys double as the names of the test cases. The functions run only after Begin has
    /// loaded a game, since there is no shark before that.
    /// </summary>
    static readonly Dictionary<string, Power> Powers = new()
    {
        ["The ghost in a rock"] = new(SharkType.ghost, CrossRock, static () => Shark.GetInChildren<CrossWallsAbility>()!.IsCrossing),
        ["The ghost's night"] = new(SharkType.ghost, Rush, static () => Shark.GoldRush.IsGoldRush),
        ["The sharkeleon's flame"] = new(SharkType.sharkeleon, EatPyro, static () => Shark.Powers.canFlamethrow),
        ["The kraken's drill"] = new(SharkType.kraken, static () => DeviceEvents.Key(Key.LeftShift, true), static () => Shark.Boost.IsDrilling),
        ["The kraken's saw"] = new(SharkType.kraken, Rush, static () => Shark.animControl.state == AnimControl.State.saw),
        ["The kraken's whips"] = Fired(SharkType.kraken),
        ["The kraken at a boat"] = new(SharkType.kraken, GrabBoat, static () => Shark.animControl.state == AnimControl.State.boatCrush),
        ["The wolf's rush"] = new(SharkType.wereshark, Rush, static () => Shark.IsWolf && Shark.GoldRush.IsGoldRush, Midnight),
        ["Nessie's gate"] = new(SharkType.nessie, static () => PortalController.Instance!.OpenPortal(), static () => PortalController.IsOpen),
        ["Nessie in hyperspace"] = new(SharkType.nessie, EnterHyperspace, static () => PortalController.Instance!.m_isInHyperSpace),
        ["The horror's shock"] = Held(SharkType.horror),
        ["The ice shark's frost"] = Held(SharkType.ice) with { LastsThroughPause = false },
        ["The pyro's flame"] = Held(SharkType.pyro) with { LastsThroughPause = false },
        ["Moby's jet"] = Held(SharkType.moby) with { LastsThroughPause = false },
        ["The narwhal's horn"] = new(SharkType.narwhal, HoldBoost, static () => Shark.Boost.boostPower < Boost.m_boostPowerMax),
        ["The luminite's dash"] = Held(SharkType.luminite),
        ["The steel spin"] = Held(SharkType.mosasaurEvolved),
        ["The sharkjira's breath"] = Fired(SharkType.sharkjira),
        ["The evolved sharkjira's breath"] = Fired(SharkType.sharkjiraEvolved),
        ["The luminite's heartbeat"] = Fired(SharkType.luminite),
        ["The scream"] = Fired(SharkType.mosasaurEvolved),
        ["The toxic cloud"] = Fired(SharkType.xenoEvolved),
        ["The behemoth's portal"] = Fired(SharkType.behemoth),
        ["The behemoth's meteors"] = Fired(SharkType.behemoth) with { Start = CallMeteors },
        ["The void mouth"] = Fired(SharkType.abysshark),
        ["The ghost sharks"] = Fired(SharkType.ghost) with { Works = static () => !Shark.Powers.m_ultimateAbility!.CanBeFired },
        ["The lightning"] = Fired(SharkType.viking),
        ["The luminite's rays"] = new(SharkType.luminite, Rush, static () => Shark.Get<RaysOfExtintion>()!.IsActive, LastsThroughPause: false),
        ["The mind control"] = Rushes(SharkType.abysshark, static () => Shark.Get<MindControl>()!.m_waves!.Active),
        ["The evolved mind control"] = Rushes(SharkType.abyssharkEvolved, static () => Shark.Get<MindControl>()!.m_waves!.Active),
        ["The taunt"] = Rushes(SharkType.tigerEvolved, static () => Shark.GoldRush.IsGoldRush),
        ["The inferno"] = Rushes(SharkType.sharkjiraEvolved, static () => Shark.Get<Inferno>()!.m_infernoVFX!.Active),
        ["The poison flame"] = Rushes(SharkType.xenoEvolved, HeldWorks),
        ["The behemoth's beam"] = Rushes(SharkType.behemoth, static () => Shark.Powers.m_goldRushAbility!.IsAbilityActive()),
        ["The viking's axes"] = Rushes(SharkType.viking, static () => Shark.Powers.m_goldRushAbility!.IsAbilityActive()),
    };

    /// <summary>
    /// For abilities that last while the boost key is down. The drill, the horn and the flame of
    /// the sharkeleon have entries of their own because other signs show that they work.
    /// </summary>
    static Power Held(SharkType shark) => new(shark, HoldBoost, HeldWorks);
    static Power Fired(SharkType shark) => new(shark, Fire, static () => Shark.Powers.IsUltimateAbilityPlaying());
    /// <summary>
    /// The score starts these, but what shows that they work differs from shark to shark, so the
    /// entry brings its own check.
    /// </summary>
    static Power Rushes(SharkType shark, Func<bool> works) => new(shark, Rush, works);

    /// <summary>
    /// False as well when the shark has no ability or one of another kind.
    /// </summary>
    static bool HeldWorks() => Shark.Powers.m_ability is HeldPower { IsOn: true };

    /// <summary>
    /// Leaves both keys down, and Come releases them later.
    /// </summary>
    static void HoldBoost()
    {
        DeviceEvents.Key(Key.D, true);
        Step(20);   // a dash needs speed
        DeviceEvents.Key(Key.LeftShift, true);
    }

    /// <summary>
    /// Only names are handed to the theory, and the test looks the power up again, because a record
    /// full of functions would not make a readable case.
    /// </summary>
    public static TheoryData<string> Names => [.. Powers.Keys];

    static void Fire() => Shark.Powers.OnAcivateUltimateAbility();

    static void Rush()
    {
        // Set before the points are added, so that the rush they bring on is already a short one.
        Shark.GoldRush.GoldRushDuration = 3;
        GameLogic.playerScore += 1_000_000;
    }

    static void CrossRock()
    {
        var rock = new SceneObject("Rock");
        // The rock is 22 wide and its middle lies 18 ahead, so its near side is 7 away from the
        // shark. Prepare finds it by its name and removes it.
        rock.Transform.Position = Shark.position + new Vector3(18, 0, 0);
        rock.Add<BoxCollider>().Size = new(22, 30, 10);
        DeviceEvents.Key(Key.D, true);
        DeviceEvents.Key(Key.LeftShift, true);
    }

    static void CallMeteors()
    {
        // Only the height changes, and it must do so before the ability is fired from there.
        Shark.Transform.Position = Shark.position with { Y = 12 };
        Fire();
    }

    static void EatPyro()
    {
        // The bite is reported directly, so no pyro shark has to be found and caught. The flame
        // then needs the boost key.
        Shark.Get<ChangeAbility>()!.OnEnemyBitten(TypeAttributes.TypeID.enemySharkPyro);
        DeviceEvents.Key(Key.LeftShift, true);
    }

    static void GrabBoat()
    {
        // The boat appears 12 units ahead and a little higher, and the held key drives the shark
        // into it.
        Shark.Transform.Position = Shark.position with { Y = -4 };
        Content.Load<SceneObject>("Prefabs/Boats/PF_FishingBoat")!.Instantiate(position: Shark.position with { Y = -0.5f } + Vector3.UnitX * 12);
        DeviceEvents.Key(Key.D, true);
    }

    static void EnterHyperspace()
    {
        Rush();
        // Must come after Rush, which sets 3. The portal is opened only once the rush has really
        // begun.
        Shark.GoldRush.GoldRushDuration = 6;   // the way there is long
        StepUntil(static () => Shark.GoldRush.IsGoldRush);
        PortalController.Instance!.OpenPortal();
    }

    /// <summary>
    /// Takes a snapshot that compares by value, being a record. Steering only counts as returned if
    /// control is on, the body is locked in depth and the shark is within 0.1 of the plane. The
    /// speed is cut to a whole number, so tiny differences do not matter.
    /// </summary>
    static Condition Now() => new(
        Shark.MovementControl.Enabled && Shark.SharkCanMove && Shark.cachedRigidbody.Locked.HasFlag(Axes.Z) && MathF.Abs(Shark.position.Z) < 0.1f,
        Shark.CachedCollider.Enabled, !Shark.IsGodMode, Shark.Wounds.IsAttackable(),
        Shark.GetInChildren<Model>()!.Enabled && Shark.Object.Active,
        Shark.GetInChildren<Model>()!.Material.Values.Float("_CloakingIntensity"),
        GameLogic.ms_gameCamera.m_state is GameCamera.State.ahead or GameCamera.State.distributed, Clock.Scale,
        GameLogic.ms_gameCamera.Get<MotionBlur>() is { Enabled: true }, (int)Shark.Steering.GetMaxSpeedAvailable(),
        Shark.Jets.hasJetPack, Shark.GetAllInChildren<SoundSource>().Any(static one => one.IsPlaying && one.Loops),
        Shark.GetAllInChildren<TriggerKillEnemies>().Count(static one => one.Object.Active),
        Shark.animControl.state, Shark.Powers.m_ultimateAbility is var fired && fired && fired.EyesEnabled,
        Shark.GetInChildren<Model>()!.Material.Values.Float("_EmissionIntensity"), Shark.Factors.View.Value, Light);

    static Color Light => Scenes.FindByType<FogController>()!.GetAreaFogInfos(Area.MainMap)!.m_waterLevelFogColor;

    /// <summary>
    /// Each case gets a fresh engine, with the clock set before the scene loads so that the sea
    /// starts at the right hour. Without the spawner no new creatures disturb the shark, and the
    /// short invincibility lets it be vulnerable again soon after a revival.
    /// </summary>
    static void Begin(Power power)
    {
        Engine.Reset();
        Clock.Zone = TimeZoneInfo.Utc;
        Clock.DeviceUtc = () => new DateTime(2030, 6, 1, power.Hour, 30, 0, DateTimeKind.Utc);
        Scenes.Load("Splash");
        QuickStart.Play(power.Shark);
        StepUntil(static () => King._Instance && Flow.State == FlowManager.EState.InGame);
        App.ms_spawnerManager.Enabled = false;
        App.ms_sharkStats.m_respawnInvincibilityTime = 0.2f;
        Step(60);
    }

    [Theory, MemberData(nameof(Names))]
    public void What_comes_between_gives_everything_back(string name)
    {
        var power = Powers[name];
        Begin(power);
        var place = Shark.position;
        Prepare(place);
        // Taken once and used for all four cuts, so anything that one cut leaves behind shows up
        // in the next as well.
        var before = Now();
        foreach (var cut in (string[])["a pause", "death", "another area", "the end"])
        {
            Prepare(place);
            power.Start();
            StepUntil(power.Works);
            Step(40);   // into its midst
            // Without this a power that ended by itself would pass the test, though nothing had
            // interrupted it.
            Assert.True(power.Works(), $"It was over before {cut}");
            Come(cut, power);
            var expected = cut == "another area" ? before with { Light = Light } : before;   // it has a light of its own
            // Allows up to 180 frames for things to fade back and stops at the first match. The
            // assertion after it carries the name of the cut, so a failure tells which one it was.
            for (var frame = 0; frame < 180 && Now() != expected; frame++) Step();
            Assert.Equal((cut, expected), (cut, Now()));
        }
    }

    static void Enter(Area area)
    {
        Tricks.All[$"enter {area}"]();
        // Being in the area is not enough, as the transition may still be running.
        StepUntil(() => AreaTransitionManager.Instance!.currentArea == area && !AreaTransitionManager.Instance.IsInTransition);
    }

    /// <summary>A fed shark alone in its first sea.</summary>
    static void Prepare(Vector3 place)
    {
        // The cut before may have ended in another area, so the way back comes first, before
        // creatures are cleared and the shark is put in its place.
        if (AreaTransitionManager.Instance!.currentArea != Area.MainMap) Enter(Area.MainMap);
        // A creature left here could be bitten and change the shark's clip or health during a
        // comparison.
        foreach (var creature in Scenes.FindAllByType<Edible>()) EngineObject.Destroy(creature.Object);
        if (Scenes.Find("Rock") is { } rock) EngineObject.Destroy(rock);
        Shark.Transform.Position = place;
        (Shark.healthPower, Shark.Boost.boostPower) = (Shark.healthPowerMax, Boost.m_boostPowerMax);
        Step(30);
        StepUntil(static () => Shark.animControl.state == AnimControl.State.swim);   // it may have had one in its mouth
    }

    static void Come(string cut, Power power)
    {
        if (cut == "a pause")
        {
            var menu = new SceneObject("Menu");
            App.AddToPauseStack(menu);
            // Eight seconds at 60 frames a second, with the keys still held. A power that lasts
            // through a pause must not have run out meanwhile.
            Step(60 * 8);
            Assert.Equal(power.LastsThroughPause, power.Works());
            // Looping sounds have to be silent during the pause, and only music may go on.
            Assert.DoesNotContain(Scenes.FindAllByType<SoundSource>(), static one => one.IsPlaying && one.Loops && !one.Clip!.Name.StartsWith("music/"));
            App.RemoveFromPauseStack(menu);
        }
        // Released after the pause but before the other cuts. A key still down would keep a held
        // power alive and the wait at the end would fail.
        DeviceEvents.Key(Key.D, false);
        DeviceEvents.Key(Key.LeftShift, false);
        // The pause has no case here and goes straight on to the wait below.
        switch (cut)
        {
            case "death":
                StepUntil(static () =>
                {
                    Shark.healthPower = 0;   // a crushed boat feeds it
                    return Shark.isDead;
                });
                Step(60);
                // Checked while the shark is still dead: no active triggers, no looping sound and
                // normal time a second after death.
                Assert.Equal((0, false, 1f), (Now().Triggers, Now().Loud, Clock.Scale));
                Shark.Death.ComeBackToLife(fromVideoAd: false);
                StepUntil(static () => !Shark.Death.IsFlashing);
                break;
            case "another area":
                var area = power.Hour == Midnight ? Area.Titanic : Area.Arctic;   // night there, too
                Enter(area);
                break;
            case "the end":
                App.ms_gameLogic.End.OnPlayerDeath();
                Step(60);
                // Skips the wait below, so after the end of a run only the caller's 180 frames are
                // left for the return.
                return;
        }
        // The rush is awaited along with the power, because it can outlast the power and would
        // still alter the shark.
        StepUntil(() => !power.Works() && !Shark.GoldRush.IsGoldRush, mostFrames: 60 * 20);
        Step(30);
    }
}
