/*
 * Blocks a passage with the children of its object, switches them off when the wall is broken, and
 * on again after a wait. DestroyWall sets m_isDestroyed, which turns OnUpdate from blending the
 * look to counting towards the return. The look tells whether the shark can break the wall:
 * OnStart sets it, and the end of a wolf transformation changes it, through an event that the wall
 * joins once it finds the WeresharkController. The spawner manager is told of both the break and
 * the return.
 */
namespace Brinefang;

/// <summary>
/// A wall of loose pieces that bars a passage until a shark breaks it that is strong enough. It shows whether the shark of
/// this run is, and stands again when nobody has looked for a while.
/// </summary>
public sealed class BreakWallController : Component
{
    const string BlendValue = "_BlendValue";   // 0 looks breakable, 1 plain
    const float TextChance = 0.25f;
    const int DinoPoints = 500;

    public SharkType m_minSharkTypeToBreak = SharkType.dino;

    /// <summary>Seconds.</summary>
    public float m_timeToRespawn = 120;

    /// <summary>What flies apart where no rocks do.</summary>
    public SceneObject? m_corpse;

    List<RocksExplosion> m_rocksExplosion = [];
    /// <summary>
    /// Filled once in OnStart, by the names that the first RocksExplosion accepts. Without a
    /// RocksExplosion it stays empty, so such a wall breaks but never blends.
    /// </summary>
    readonly List<MeshRenderer> m_renderers = [];
    Bounds m_bounds;
    bool m_isDestroyed;
    float m_currentTimeToRespawn;
    /// <summary>
    /// Seconds into the blend. It starts at 1, which means finished, so nothing blends until
    /// ActivateBreakWalls sets it to 0.
    /// </summary>
    float m_changeTextureTime = 1, m_blendFrom, m_blendTo;
    WeresharkController? wolf;

    static Player Shark => GameLogic.ms_player;

    protected override void OnStart()
    {
        m_rocksExplosion = GetAll<RocksExplosion>();
        if (m_rocksExplosion.Count == 0) return;
        var breakable = App.ms_sharkStats && CanBeDestroyed(App.ms_sharkStats.currentShark);
        foreach (var piece in GetAllInChildren<MeshRenderer>())
        {
            if (!m_rocksExplosion[0].IsPiece(piece.Object)) continue;
            m_bounds = m_renderers.Count == 0 ? piece.Bounds : m_bounds.With(piece.Bounds);
            m_renderers.Add(piece);
            if (breakable) piece.Material.Values.Set(BlendValue, 0);
        }
    }

    protected override void OnDestroy()
    {
        // The shark's controller can outlive the wall, and its event would go on calling a
        // destroyed one.
        if (wolf) wolf.OnFinishTransformation -= OnFinishTransformation;
    }

    /// <summary>A wolf and a head shield break every wall.</summary>
    public bool CanBeDestroyed(SharkType shark)
    {
        // The wolf must match the type asked about, but the head shield is looked up on the
        // present shark, whatever type was passed.
        if (Shark && ((shark == SharkType.wereshark && NightDayEffect.Instance is { } && Shark.IsWolf) ||
            Shark.GetInChildren<HeadShield>() is { m_isHeadShieldActive: true }))
            return true;
        return IsWeakerThan(shark);
    }

    /// <summary>
    /// Goes by the order of the SharkType values, and an equal one is enough: a minimum of dino
    /// lets dino through.
    /// </summary>
    bool IsWeakerThan(SharkType shark) => App.ms_sharkStats.GetStats(shark).gameplayType >= m_minSharkTypeToBreak;

    protected override void OnUpdate()
    {
        if (!wolf && Shark && Shark.Get<WeresharkController>() is { } controller)
        {
            wolf = controller;
            wolf.OnFinishTransformation += OnFinishTransformation;
        }
        // A blend asked for while the wall is down waits here, and runs once the wall stands
        // again.
        if (m_isDestroyed) WaitToStandAgain();
        else if (m_changeTextureTime < 1) Blend();
    }

    void Blend()
    {
        m_changeTextureTime += Clock.Delta;
        // The last step may overshoot 1, and the cap makes it land on m_blendTo. From 1 to 0, a
        // quarter of a second gives 0.75.
        var value = Maths.Lerp(m_blendFrom, m_blendTo, MathF.Min(m_changeTextureTime, 1));
        foreach (var piece in m_renderers) piece.Material.Values.Set(BlendValue, value);
    }

    void WaitToStandAgain()
    {
        m_currentTimeToRespawn += Clock.Delta;
        // The time goes on counting while the place is in view: with 120 seconds to wait, a wall
        // watched until 150 returns in the first update that finds it off screen.
        if (m_currentTimeToRespawn < m_timeToRespawn || GameLogic.ms_gameCamera.View.IsOnScreen3D(m_bounds)) return;
        m_isDestroyed = false;
        foreach (var piece in Object.Children) piece.SetActive(true);
        App.ms_spawnerManager.OnBrokenWallRespawn(Name);
    }

    /// <summary>Whoever calls this has asked <see cref="CanBeDestroyed"/>, or breaks everything.</summary>
    public void DestroyWall(Vector3 hitPosition)
    {
        // A second hit must not restart the wait, nor report and reward the break again.
        if (m_isDestroyed) return;
        m_isDestroyed = true;
        m_currentTimeToRespawn = 0;
        foreach (var explosion in m_rocksExplosion) explosion.Play();
        if (m_rocksExplosion.Count == 0 && m_corpse) ExplodeCorpse(m_corpse);
        // Only the children go, so this component stays awake to count the time until they return.
        foreach (var piece in Object.Children) piece.SetActive(false);
        App.ms_spawnerManager.OnBreakWall(Name);
        MissionEventManager.FireBreakWallEvent();
        Celebrate(hitPosition);
    }

    static void Celebrate(Vector3 hitPosition)
    {
        var area = AreaTransitionManager.Instance is { } areas ? areas.currentArea : AreaTransitionManager.Area.MainMap;
        if (Util.Rand01() < TextChance)
        {
            var text = area == AreaTransitionManager.Area.Titanic ? "IG_TEXTPULSE_TITANIC_ICEBREAKER" : "IG_TEXTPULSE_LEO_WALLBREAKER";
            Signals.Show(Localization.Get(text), style: ScreenMessage.EPresetStyle.BigInfo);
        }
        Signals.PlayAt(hitPosition, Util.Rand01() switch
        {
            < 0.34f => SoundPlayer.SoundEffect.sfx_rocks_impact_1,
            < 0.67f => SoundPlayer.SoundEffect.sfx_rocks_impact_2,
            _ => SoundPlayer.SoundEffect.sfx_rocks_impact_3,
        });
        if (Shark && Shark.SharkType == SharkType.dino && area == AreaTransitionManager.Area.MainMap)
            Shark.Rewards.AwardPointsHealthBoostCoinsGemsGrowth(DinoPoints, 0, 0, 0, 0, 0);
    }

    void ExplodeCorpse(SceneObject template)
    {
        var corpse = template.Instantiate(position: Transform.Position, rotation: Transform.Rotation, scale: Transform.LocalScale);
        var life = new AutoDeleter.SharedData();
        foreach (var part in corpse.GetAllInChildren<MeshRenderer>())
        {
            // Parts fly away from the wall's own position, with speed and spin drawn separately.
            var way = Util.NormalizedXY(part.Bounds.Centre - Transform.Position);
            var body = part.Object.GetOrAdd<Body>();
            (body.Velocity, body.AngularVelocity) = (way * Util.RandRange(4f, 15f), way * Util.RandRange(4f, 15f));
            part.Add<AutoDeleter>().Initialize(life);
        }
    }

    /// <summary>The shark can break it for now, or no longer. One that it breaks at any time goes on to look so.</summary>
    public void ActivateBreakWalls(bool value)
    {
        if (IsWeakerThan(App.ms_sharkStats.currentShark)) return;
        (m_blendFrom, m_blendTo) = value ? (1, 0) : (0, 1);
        m_changeTextureTime = 0;
    }

    void OnFinishTransformation() => ActivateBreakWalls(Shark.IsWolf);
}
