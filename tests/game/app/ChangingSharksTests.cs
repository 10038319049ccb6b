namespace Brinefang.Tests;

/// <summary>Powers that take the shark's body, colours or light, in the real sea: whatever comes between, all is as before afterwards.</summary>
public sealed class ChangingSharksTests : FlowTest
{
    const int Noon = 12, Midnight = 0;

    sealed record Power(SharkType Shark, Action Start, Func<bool> Works, int Hour = Noon, bool LastsThroughPause = true);

    /// <summary>What a power may have taken.</summary>
    sealed record Condition(bool Steered, bool Solid, bool Vulnerable, bool Attackable, bool Visible, float SeenThrough, bool Followed, float Pace, bool Blurred, int Speed, bool Flies, bool Loud, int Triggers, AnimControl.State Clip);

    static Player Shark => GameLogic.ms_player;

    static readonly Dictionary<string, Power> Powers = new()
    {
        ["The ghost in a rock"] = new(SharkType.ghost, CrossRock, static () => Shark.GetInChildren<CrossWallsAbility>()!.IsCrossing),
        ["The ghost's night"] = new(SharkType.ghost, Rush, static () => Shark.GoldRush.IsGoldRush),
        ["The sharkeleon's flame"] = new(SharkType.sharkeleon, EatPyro, static () => Shark.Powers.canFlamethrow),
        ["The kraken's drill"] = new(SharkType.kraken, static () => DeviceEvents.Key(Key.LeftShift, true), static () => Shark.Boost.IsDrilling),
        ["The kraken's saw"] = new(SharkType.kraken, Rush, static () => Shark.animControl.state == AnimControl.State.saw),
        ["The kraken's whips"] = new(SharkType.kraken, Fire, static () => Shark.Powers.IsUltimateAbilityPlaying()),
        ["The kraken at a boat"] = new(SharkType.kraken, GrabBoat, static () => Shark.animControl.state == AnimControl.State.boatCrush),
        ["The wolf's rush"] = new(SharkType.wereshark, Rush, static () => Shark.IsWolf && Shark.GoldRush.IsGoldRush, Midnight),
        ["The horror's shock"] = new(SharkType.horror, Boost, BoostPowerWorks),
        ["The luminite's blade"] = new(SharkType.luminite, Boost, BoostPowerWorks),
        ["The luminite's rays"] = new(SharkType.luminite, Rush, static () => Shark.Get<RaysOfExtintion>()!.IsActive, LastsThroughPause: false),
        ["The luminite's heart"] = new(SharkType.luminite, static () => Shark.Powers.OnAcivateUltimateAbility(), static () => Shark.Powers.IsUltimateAbilityPlaying()),
        ["The beam of the sharkjira"] = new(SharkType.sharkjira, static () => Shark.Powers.OnAcivateUltimateAbility(), static () => Shark.Powers.IsUltimateAbilityPlaying()),
        ["The inferno"] = new(SharkType.sharkjiraEvolved, Rush, static () => Shark.GoldRush.IsGoldRush),
        ["Nessie's gate"] = new(SharkType.nessie, static () => PortalController.Instance!.OpenPortal(), static () => PortalController.IsOpen),
        ["Nessie in hyperspace"] = new(SharkType.nessie, EnterHyperspace, static () => PortalController.Instance!.m_isInHyperSpace),
        ["The behemoth's wrath"] = new(SharkType.behemoth, Fire, static () => Shark.Powers.IsUltimateAbilityPlaying()),
        ["The viking's storm"] = new(SharkType.viking, Fire, static () => Shark.Powers.IsUltimateAbilityPlaying()),
        ["The evolved mosasaur's scream"] = new(SharkType.mosasaurEvolved, Fire, static () => Shark.Powers.IsUltimateAbilityPlaying()),
        ["The abyss shark's rush"] = new(SharkType.abysshark, Rush, static () => Shark.GoldRush.IsGoldRush),
    };

    public static TheoryData<string> Names => [.. Powers.Keys];

    static void Fire() => Shark.Powers.OnAcivateUltimateAbility();

    static void Rush()
    {
        Shark.GoldRush.GoldRushDuration = 6;
        GameLogic.playerScore += 1_000_000;
    }

    static void Boost()
    {
        DeviceEvents.Key(Key.D, true);
        Step(20);
        DeviceEvents.Key(Key.LeftShift, true);
    }

    static bool BoostPowerWorks() => Shark.Powers.m_ability is HeldPower { IsOn: true };

    static void CrossRock()
    {
        var rock = new SceneObject("Rock");
        rock.Transform.Position = Shark.position + new Vector3(14, 0, 0);
        rock.Add<BoxCollider>().Size = new(14, 30, 10);
        DeviceEvents.Key(Key.D, true);
        DeviceEvents.Key(Key.LeftShift, true);
    }

    static void EatPyro()
    {
        Shark.Get<ChangeAbility>()!.OnEnemyBitten(TypeAttributes.TypeID.enemySharkPyro);
        DeviceEvents.Key(Key.LeftShift, true);
    }

    static void GrabBoat()
    {
        Shark.Transform.Position = Shark.position with { Y = -4 };
        Content.Load<SceneObject>("Prefabs/Boats/PF_FishingBoat")!.Instantiate(position: Shark.position with { Y = -0.5f } + Vector3.UnitX * 12);
        DeviceEvents.Key(Key.D, true);
    }

    static void EnterHyperspace()
    {
        Rush();
        StepUntil(static () => Shark.GoldRush.IsGoldRush);
        PortalController.Instance!.OpenPortal();
    }

    static Condition Now() => new(
        Shark.MovementControl.Enabled && Shark.SharkCanMove && Shark.cachedRigidbody.Locked.HasFlag(Axes.Z) && MathF.Abs(Shark.position.Z) < 0.1f,
        Shark.CachedCollider.Enabled, !Shark.IsGodMode, Shark.Wounds.IsAttackable(),
        Shark.GetInChildren<Model>()!.Enabled && Shark.Object.Active, Shark.GetInChildren<Model>()!.Material.Values.Float("_CloakingIntensity"),
        GameLogic.ms_gameCamera.m_state is GameCamera.State.ahead or GameCamera.State.distributed, Clock.Scale, GameLogic.ms_gameCamera.Get<MotionBlur>() is { Enabled: true }, (int)Shark.Steering.GetMaxSpeedAvailable(), Shark.Jets.hasJetPack,
        Shark.GetAllInChildren<SoundSource>().Any(static one => one.IsPlaying && one.Loops),
        Shark.GetAllInChildren<TriggerKillEnemies>().Count(static one => one.Object.Active), Shark.animControl.state);

    static Color Light => Scenes.FindByType<FogController>()!.GetAreaFogInfos(AreaTransitionManager.Area.MainMap)!.m_waterLevelFogColor;

    static void Begin(Power power)
    {
        Engine.Reset();
        Clock.Zone = TimeZoneInfo.Utc;
        Clock.DeviceUtc = () => new DateTime(2030, 6, 1, power.Hour, 30, 0, DateTimeKind.Utc);
        Scenes.Load("Splash");
        QuickStart.Play(power.Shark);
        StepUntil(static () => King._Instance && Flow.State == FlowManager.EState.InGame);
        Step(60);
        App.ms_spawnerManager.Enabled = false;
        foreach (var creature in Scenes.FindAllByType<Edible>()) EngineObject.Destroy(creature.Object);
        Step();
        StepUntil(static () => Shark.animControl.state == AnimControl.State.swim);   // it may have had one in its mouth
    }

    [Theory, MemberData(nameof(Names))]
    public void What_comes_between_gives_everything_back(string name)
    {
        foreach (var cut in (string[])["death", "a pause", "another area", "the end"])
        {
            var power = Powers[name];
            Begin(power);
            var (before, light) = (Now(), Light);
            power.Start();
            StepUntil(power.Works);
            Come(cut, power);
            Assert.Equal((cut, before), (cut, Now()));
            if (cut != "another area") Assert.Equal((cut, light), (cut, Light));
        }
    }

    static void Come(string cut, Power power)
    {
        if (cut == "a pause")
        {
            var menu = new SceneObject("Menu");
            App.AddToPauseStack(menu);
            Step(60 * 8);
            Assert.Equal(power.LastsThroughPause, power.Works());
            App.RemoveFromPauseStack(menu);
        }
        DeviceEvents.Key(Key.D, false);
        DeviceEvents.Key(Key.LeftShift, false);
        switch (cut)
        {
            case "death":
                StepUntil(static () =>
                {
                    Shark.healthPower = 0;   // a crushed boat feeds it
                    return Shark.isDead;
                });
                Step(60);
                Assert.Equal((0, false, 1f), (Now().Triggers, Now().Loud, Clock.Scale));
                Shark.Death.ComeBackToLife(fromVideoAd: false);
                StepUntil(static () => !Shark.Death.IsFlashing);
                break;
            case "another area":
                var area = power.Hour == Midnight ? AreaTransitionManager.Area.Titanic : AreaTransitionManager.Area.Arctic;   // night there, too
                Tricks.All[$"enter {area}"]();
                StepUntil(() => AreaTransitionManager.Instance!.currentArea == area && !AreaTransitionManager.Instance.IsInTransition);
                break;
            case "the end":
                App.ms_gameLogic.End.OnPlayerDeath();
                Step(60);
                return;
        }
        StepUntil(() => !power.Works() && !Shark.GoldRush.IsGoldRush, mostFrames: 60 * 20);
        Step(60 * 3);
    }
}
