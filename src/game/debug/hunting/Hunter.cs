namespace Brinefang;

/// <summary>
/// Plays runs by itself, as a fair player would, through a gamepad of its own: it swims to what the shark can eat, keeps
/// away from what it can't, and looks for a new hunting ground where there is nothing. `hunt` in a `--script` starts it.
/// </summary>
public sealed partial class Hunter : Component
{
    const float Sight = 24;             // units: about what the screen shows
    const float Detour = 7;             // units that a well-fed shark leaves its way for a victim
    const float Patience = 5;           // seconds for one victim, and that it is then left alone
    const float Fright = 4, AttackerFright = 8;    // units kept from what can't be eaten
    const float SpurtFrom = 3, SpurtTo = 13;       // a victim so far away is worth a boost
    const float PowerReach = 6;         // units around a place before the shark
    const int WorthPower = 4;           // creatures there
    const float LeastSpurtPower = 35;   // of 100, to begin one

    /// <summary>Frames from one decision to the next. A beginner needs more.</summary>
    public int m_reaction = 6;

    readonly Gamepad pad = new("Hunter");
    readonly List<Edible> living = [];
    readonly Dictionary<Edible, float> givenUp = [];
    SeaMap? map;
    Edible? victim;
    float huntingSince;
    Vector2 way;
    bool spurts, usesPower;

    public HuntDiary Diary { get; } = new();

    static Player Shark => GameLogic.ms_player;
    Vector2 Here => Shark.Transform.Position.AsVector2();

    public static Hunter Start()
    {
        var hunter = new SceneObject("Hunter").Add<Hunter>();
        hunter.Object.StayOnLoad();
        return hunter;
    }

    protected override void OnCreate() => DeviceEvents.Plug(pad);
    protected override void OnDestroy() => DeviceEvents.Unplug(pad);

    protected override void OnUpdate()
    {
        if (Clock.Frame % m_reaction != 0) return;
        if (!Shark || Shark.isDead || !Shark.SharkCanMove || App.paused) Rest();
        else if (SeaMap.Current is { } sea)
        {
            if (map != sea) Arrive(sea);
            living.Clear();
            Scenes.FindAllByType(living);
            Decide();
            Diary.Note(living, sea);
        }
        Move();
    }

    void Arrive(SeaMap sea)
    {
        map = sea;
        givenUp.Clear();
        Shark.Wounds.DamageDone += attack =>
        {
            if (attack.CountBitten && attack.Attacker) Diary.NoteBite();   // fire and the like hurt in every frame
        };
        StartExploring(sea);
    }

    /// <summary>Also takes away what covers a run: the controls at its start, the daily reward of a chest.</summary>
    void Rest()
    {
        (way, spurts, usesPower) = (Vector2.Zero, false, false);
        if (!Shark) ForgetSea();
        if (Scenes.FindByType<Popup_ShowControlsOrCalibration>() is { } help) help.OnAcceptClicked();
        else if (Scenes.FindByType<DialogView>() is { } dialog) dialog.OnTab_Screen();
        else if (App.paused && Shark && !Shark.isDead && PopupManager.Instance.GetCurrentPopup<UIPopup>() is { } popup) popup.OnButtonClose();
    }

    /// <summary>It outlives many.</summary>
    void ForgetSea()
    {
        (map, victim) = (null, null);
        living.Clear();
        givenUp.Clear();
    }

    void Decide()
    {
        ChooseVictim();
        way = victim ? Maths.Normalized(Ahead(victim) - Here) : Explore();
        var distance = victim ? Vector2.Distance(Here, victim.position.AsVector2()) : 0;
        spurts = distance is > SpurtFrom and < SpurtTo && Shark.Boost.boostPower > (spurts ? 1 : LeastSpurtPower);

        usesPower = !usesPower && WantsPower();   // a button must be let go before it counts again
        if (usesPower) Diary.NotePower();
        var fear = Fear();
        if (fear.Length() > 1) spurts = Shark.Boost.boostPower > 1;
        way = AlongWalls(Maths.Normalized(way + 2 * fear));
        if (IsHeldUp()) BreakThroughOrLeave();
        if (Clock.Time < escapesUntil) way = escape;
    }

    /// <summary>Once it is charged, and enough is around that it would reach.</summary>
    bool WantsPower()
    {
        if (UIHudManager.Instance is not { } hud || !hud.Abilities.IsAbilityAvailable()) return false;
        var near = 0;
        foreach (var one in living)
            if (IsNear(one) && Vector2.Distance(one.position.AsVector2(), Here + Shark.Transform.Right.AsVector2() * (PowerReach / 2)) < PowerReach) near++;
        return near >= WorthPower;
    }

    /// <summary>Where it will be when the shark arrives.</summary>
    Vector2 Ahead(Edible prey)
    {
        var place = prey.position.AsVector2();
        var motion = prey.Get<Body>() is { } body ? body.Velocity.AsVector2() : Vector2.Zero;
        return place + motion * MathF.Min(Vector2.Distance(Here, place) / Shark.Steering.GetSpeed(), 1);
    }

    /// <summary>The nearest in sight; turning round counts as a way too.</summary>
    void ChooseVictim()
    {
        if (victim && Clock.Time - huntingSince > Patience) givenUp[victim] = Clock.Time + Patience;
        var before = victim;
        victim = null;
        var hurries = Goal is { } goal && Vector2.Distance(Here, goal) > Detour;
        var nearest = Maths.Lerp(Sight, hurries ? 0 : Detour, Shark.healthPower / Shark.healthPowerMax);
        foreach (var one in living)
        {
            if (!IsFood(one) || IsGivenUp(one) || IsGuarded(one)) continue;
            var apart = one.position.AsVector2() - Here;
            var effort = apart.Length() + (Vector2.Dot(apart, way) < 0 ? 3 : 0) - (one == before ? 2 : 0);
            if (effort >= nearest || !route.IsFree(Here, one.position.AsVector2(), room: 0.5f) || !Sees(one)) continue;
            (victim, nearest) = (one, effort);
        }
        if (victim != before) huntingSince = Clock.Time;
    }

    /// <summary>What would hurt is nearer to it than the shark.</summary>
    bool IsGuarded(Edible prey)
    {
        var apart = Vector2.Distance(prey.position.AsVector2(), Here);
        foreach (var one in living)
            if (IsDanger(one) && Vector3.Distance(one.position, prey.position) < MathF.Min(apart, Fright)) return true;
        return false;
    }

    /// <summary>The map knows rock only, not the decks of a ship.</summary>
    static bool Sees(Edible one) => Physics.Sees(Shark.position with { Z = 0 }, one.position with { Z = 0 }, GameLogic.layerBitDefault);

    bool IsGivenUp(Edible one) => givenUp.TryGetValue(one, out var until) && Clock.Time < until;

    /// <summary>In the play plane, in the water, alive, and not too big.</summary>
    public static bool IsFood(Edible one) => IsNear(one) && one.Enabled && CanEat(one) && one.position.Y < 0 && one.CanBeBitten();

    public static bool IsDanger(Edible one) => IsNear(one) && !CanEat(one);

    public static bool Attacks(Edible one) =>
        one.AIGenericFish is var fish && fish && fish.m_playerReaction is AIGenericFish.PlayerReaction.attack or AIGenericFish.PlayerReaction.attackFromBehind;

    static bool CanEat(Edible one) =>
        !one.useMinSharkType || App.ms_sharkStats.Current.currentGameplaySharkType >= one.m_minSharkType || Shark.GoldRush.IsGoldRush;

    public static bool IsNear(Edible one) => !one.isDying && MathF.Abs(one.position.Z) < 2 && Vector3.Distance(one.position, Shark.Transform.Position) < Sight;

    /// <summary>Away from everything dangerous; longer than 1 where something is very close.</summary>
    Vector2 Fear()
    {
        var fear = Vector2.Zero;
        foreach (var one in living)
        {
            if (!IsDanger(one)) continue;
            var apart = Here - one.position.AsVector2();
            var kept = Attacks(one) ? AttackerFright : Fright;
            fear += Maths.Normalized(apart) * MathF.Max(kept / MathF.Max(apart.Length(), 0.5f) - 1, 0);
        }
        return fear;
    }

    /// <summary>Slides along rock and surface instead of swimming into them.</summary>
    Vector2 AlongWalls(Vector2 wanted)
    {
        const float LookAhead = 2.5f;
        var next = Here + wanted * LookAhead;
        if (map!.Clearance(next.X, next.Y) < 1)
        {
            var outward = map.Ground.Outward(next.X, next.Y);
            wanted -= outward * MathF.Min(Vector2.Dot(wanted, outward) - 0.3f, 0);
        }
        if (next.Y > -0.5f) wanted.Y = MathF.Min(wanted.Y, 0);
        return Maths.Normalized(wanted);
    }

    void Move()
    {
        DeviceEvents.Pad(pad, PadAxis.LeftX, way.X);
        DeviceEvents.Pad(pad, PadAxis.LeftY, way.Y);
        DeviceEvents.Pad(pad, PadButton.South, spurts);
        DeviceEvents.Pad(pad, PadButton.RightShoulder, usesPower);
    }
}
