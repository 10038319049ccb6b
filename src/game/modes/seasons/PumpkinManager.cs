/*
 * Runs the lantern hunt from the bite to the closing camera trip. A PumpkinEdible takes its number
 * from the PumpkinSpawnerData on its spawner and reports it to PumpkinManager when the player eats
 * it. The manager marks that number in the array of the shark stats, which also decides what is
 * still hidden and what PumpkinMapManager signs. When the whole array is true, OnUpdate moves from
 * CatchThemAll through PanCamera to Inactive.
 */
namespace Brinefang;

/// <summary>
/// Fifteen lanterns are hidden in the sea, each to be found once in a player's life. After the last one the camera shows what that
/// has set free.
/// </summary>
public sealed class PumpkinManager : Component, ICameraCustomControl
{
    public enum RewardState { Idle, CatchThemAll, PanCamera, Inactive }

    const float SecondsOfJoy = 1.5f, SecondsOfTrip = 3.5f;
    const float BackingOff = 3;   // units a second

    /// <summary>Where the camera travels to.</summary>
    public Transform m_cameraTarget = null!;

    RewardState m_rewardsState;
    int m_pumkinsCollected;
    /// <summary>
    /// Seconds spent in the present state; it runs only in CatchThemAll and PanCamera and starts
    /// again from 0 between them.
    /// </summary>
    float m_stateChangeTimer;
    Vector3 m_cameraPos;

    static bool[] Collected => App.ms_sharkStats.PumpkinsCollected;
    static Player Shark => GameLogic.ms_player;
    static GameCamera Camera => GameLogic.ms_gameCamera;

    /// <summary>Those that are still hidden.</summary>
    public IEnumerable<PumpkinSpawnerData> Hidden =>
        GetAllInChildren<PumpkinSpawnerData>(inactiveToo: true).Where(static one => !Collected[one.m_pumkinNumber]);

    public static bool HasAllPumpkins() => Array.TrueForAll(Collected, static one => one);

    protected override void OnCreate()
    {
        DeathballLockableSpawner.UnlockCheck = HasAllPumpkins;
        // Lanterns found earlier get a dead spawner, including those on inactive objects.
        foreach (var place in GetAllInChildren<PumpkinSpawnerData>(inactiveToo: true))
            if (Collected[place.m_pumkinNumber]) place.Get<Spawner>()!.state = Spawner.State.dead;
        m_pumkinsCollected = Collected.Count(static one => one);
        // With all found, the hunt starts out Inactive, so the camera trip doesn't play again.
        m_rewardsState = HasAllPumpkins() ? RewardState.Inactive : RewardState.Idle;
    }

    /// <summary>
    /// The check is static and would outlive this component if it were not cleared.
    /// </summary>
    protected override void OnDestroy() => DeathballLockableSpawner.UnlockCheck = null;

    public void OnPumpkinCollected(int pumpkinNumber)
    {
        // Turns away -1, which a lantern without spawner data carries, and a number already found,
        // so the count rises once for each lantern. With 15 entries, 0 to 14 pass.
        if (pumpkinNumber < 0 || pumpkinNumber >= Collected.Length || Collected[pumpkinNumber]) return;
        Collected[pumpkinNumber] = true;
        m_pumkinsCollected++;
        Say(ScreenMessage.EPresetStyle.InfoMiddle, Localization.Format("IG_TEXTPULSE_PUMPKIN_COLLECT", m_pumkinsCollected, Collected.Length));
        if (HasAllPumpkins()) m_rewardsState = RewardState.CatchThemAll;
        else Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_PumpkinLaugh1);
    }

    static void Say(ScreenMessage.EPresetStyle style, string text)
    {
        if (UIHudManager.ScreenMessage is { } texts) texts.ShowMessage(style, text, texts.m_defaultColor, texts.m_defaultMaterial);
    }

    protected override void OnUpdate()
    {
        if (App.paused || m_rewardsState is RewardState.Idle or RewardState.Inactive) return;
        m_stateChangeTimer += Clock.Delta;
        // Tested first, because Rejoice reads the shark.
        if (!Shark || Shark.isDead) End();
        else if (m_rewardsState == RewardState.CatchThemAll) Rejoice();
        else if (m_stateChangeTimer >= SecondsOfTrip) End();
    }

    void Rejoice()
    {
        Say(ScreenMessage.EPresetStyle.Info, Localization.Get("IG_TEXTPULSE_PUMPKIN_ALL"));
        // Waits for both: at least 1.5 seconds and the end of a running cinematic. Until then the
        // message above is sent on each update.
        if (m_stateChangeTimer < SecondsOfJoy || Shark.Cinematics.isInCinematic) return;
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_PumpkinLaugh3);
        (m_rewardsState, m_stateChangeTimer) = (RewardState.PanCamera, 0);
        m_cameraPos = Camera.Transform.Position;
        // Both holds are taken in this object's name, and End releases them under the same one.
        Shark.Holds.Still.Take(this);
        Shark.Holds.Invulnerable.Take(this);
        Camera.StartCustomControl(this);
    }

    /// <summary>Looks at its target, and draws back.</summary>
    void ICameraCustomControl.OnUpdate()
    {
        // X and Y come from the target on each update, while Z carries on from the last one. At 3
        // units a second, a trip of 3.5 seconds draws back about 10.5 units; the cap keeps one
        // long frame to 3.
        m_cameraPos = m_cameraTarget.Position with { Z = m_cameraPos.Z - BackingOff * Math.Min(Clock.Delta, 1) };
        Camera.Transform.Position = m_cameraPos;
    }

    void End()
    {
        // If the shark dies during CatchThemAll, the camera and the holds have not been taken yet,
        // so there is nothing to give back.
        if (m_rewardsState == RewardState.PanCamera)
        {
            Camera.EndCustomControl();
            Camera.Snap();
            Shark.Holds.Still.Release(this);
            Shark.Holds.Invulnerable.Release(this);
        }
        m_rewardsState = RewardState.Inactive;
    }
}

/// <summary>On the spawner of a lantern.</summary>
public sealed class PumpkinSpawnerData : Component
{
    public int m_coins = 50;

    /// <summary>From 0 to 14.</summary>
    public int m_pumkinNumber;
}

/// <summary>A lantern to eat.</summary>
public sealed class PumpkinEdible : ContainerEdible
{
    int m_pumpkinNumber = -1;

    /// <summary>
    /// Used for its side effect: it copies coins and number from the spawner, and hands back no
    /// container reward.
    /// </summary>
    protected override ContainerSpawnerData? RewardOf(Spawner spawner)
    {
        if (spawner.Get<PumpkinSpawnerData>() is { } pumpkin) (m_coinsForKilling, m_pumpkinNumber) = (pumpkin.m_coins, pumpkin.m_pumkinNumber);
        return null;
    }

    protected override SceneObject[] Pieces => App.ms_particleManager.m_pumpkinGibs;

    public override bool OnBitten(Eater? eater, KillStyle killStyle, KillAccumulator killAccumulator)
    {
        // Read before the base call, which may change it, so a bite on a lantern that is already
        // dying reports nothing.
        var isLeft = !isDying;
        if (!base.OnBitten(eater, killStyle, killAccumulator)) return false;
        if (isLeft && eater && eater.isPlayer && Scenes.FindByType<PumpkinManager>() is { } hunt) hunt.OnPumpkinCollected(m_pumpkinNumber);
        return true;
    }
}

/// <summary>On the map of the sea, one sign for each lantern that is still hidden.</summary>
public sealed class PumpkinMapManager : Component
{
    public SceneObject m_sign = null!;

    protected override void OnStart()
    {
        // Signs take X and Y from the lantern but Z from the map. They are placed once, when the
        // map starts.
        if (Scenes.FindByType<PumpkinManager>() is { } hunt)
            foreach (var place in hunt.Hidden) m_sign.Instantiate(Object, place.Transform.Position with { Z = Transform.Position.Z });
    }
}
