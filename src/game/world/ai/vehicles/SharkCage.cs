/*
 * Keeps the hit points of a cage and turns rams into damage, looks and finally an explosion. Init,
 * called by the boat, must run first, as it finds the parts and sets the points. A ram goes from
 * OnContactBegin to TakeRam, which requests the explosion at 0; OnUpdate carries it out, or
 * OnDestroy if the cage goes sooner. The spawner's data carries the hit points over to a restored
 * cage, and crew and debris are optional.
 */
namespace Brinefang;

/// <summary>
/// A diving cage that hangs from a boat. Hard rams bend it, tear it open, and break it; its divers are free then. The largest
/// sharks eat it whole.
/// </summary>
public sealed class SharkCage : Component, ISelfDestruct
{
    public enum SpawnType
    {
        none = -1, filmCrew, tourist, spearGunner,
    }

    const float m_recentJoltTimeDiff = 1;   // seconds
    const float FastestSwing = 5, FishPushItOut = 5;

    public int m_pointsForKilling, m_healthForKilling;

    /// <summary>Its looks: whole, bent, torn.</summary>
    public string[] m_damageStateNames = [];

    /// <summary>Speeds of a ram: the slowest that its divers feel, that bends it, and that does all it can.</summary>
    public float m_minPanicJoltSpeed = 2, m_minJoltSpeed = 5, m_maxJoltSpeed = 10;
    public float m_hitPointFractionAtMinJolt = 0.5f;

    /// <summary>Seconds until another ram can count.</summary>
    public float m_minJoltRepeatTime = 1.5f;
    public SharkType m_minSharkTypeToDamage = SharkType.reef;
    public int m_hitPointsReef = 1, m_hitPointsMako = 1, m_hitPointsHammerhead = 1, m_hitPointsTiger = 1, m_hitPointsGreatWhite = 1, m_hitPointsMegalodon = 1;

    /// <summary>One that comes to be as near to the shark bursts at once.</summary>
    public float m_playerExplodeSpawnDistance = 1;
    public UIHudHealthBar? m_healthBar;

    Body body = null!;
    CageCrew? crew;
    CageDebris? debris;
    SharkCageSpawnerData? m_spawnerData;
    SceneObject?[] m_damageStates = [];
    int m_currentDamageState, m_maxHitPoints;
    /// <summary>
    /// Hit points are fractional, since a ram can take less than one; the looks and the harder
    /// sound go by whole points.
    /// </summary>
    float m_hitPointsRemaining, m_joltRepeatTimer, m_recentlyJoltedTimer;
    bool m_canBeDamaged, m_requestExplode, m_explodeDueToEating;

    static Player player => GameLogic.ms_player;

    public bool recentlyJolted => m_recentlyJoltedTimer > 0;

    /// <summary>Called by its boat.</summary>
    public void Init(AISharkCageBoat boat)
    {
        (body, crew, debris) = (Get<Body>()!, Get<CageCrew>(), Get<CageDebris>());
        if (Get<Edible>() && player.IsMegaShark) Util.SetLayerRecursively(Object, "SolidEdible");
        m_damageStates = Array.ConvertAll(m_damageStateNames, Object.Find);

        var tier = App.ms_sharkStats.Current.currentGameplaySharkType;
        m_maxHitPoints = HitPointsFor(tier);
        // HitPointsFor gives 0 for types it doesn't list; a mega shark among them still faces a
        // cage with one point.
        if (m_maxHitPoints == 0 && player.IsMegaShark) m_maxHitPoints = 1;
        m_hitPointsRemaining = m_maxHitPoints;
        // Compares by the order of the SharkType values; none as the minimum means that no shark
        // can damage it.
        m_canBeDamaged = m_minSharkTypeToDamage != SharkType.none && tier >= m_minSharkTypeToDamage;

        var link = boat.Get<SpawnedObject>();
        m_spawnerData = link && link.spawner ? link.spawner.Get<SharkCageSpawnerData>() : null;
        // Stored points count just for a restored boat; otherwise the data is overwritten with the
        // fresh value.
        var kept = m_spawnerData && link!.restore ? m_spawnerData : null;
        if (kept) m_hitPointsRemaining = kept.hitPoints;
        else if (m_spawnerData) m_spawnerData.hitPoints = m_hitPointsRemaining;
        // Has to follow the choice of hit points, so that a restored cage shows its old damage at
        // once.
        ShowDamage();
        if (crew) crew.Board(this, m_spawnerData, kept);
        if (Vector3.Distance(Transform.Position, player.position) <= m_playerExplodeSpawnDistance) RequestExplode(dueToEating: false);
    }

    int HitPointsFor(SharkType tier) => tier switch
    {
        SharkType.reef => m_hitPointsReef,
        SharkType.mako => m_hitPointsMako,
        SharkType.hammerhead => m_hitPointsHammerhead,
        SharkType.tiger => m_hitPointsTiger,
        SharkType.greatWhite => m_hitPointsGreatWhite,
        SharkType.megalodon or SharkType.alien or SharkType.mosasaur or SharkType.xeno => m_hitPointsMegalodon,
        _ => 0,
    };

    protected override void OnUpdate()
    {
        m_joltRepeatTimer = MathF.Max(0, m_joltRepeatTimer - Clock.Delta);
        m_recentlyJoltedTimer = MathF.Max(0, m_recentlyJoltedTimer - Clock.Delta);
        if (crew) crew.KeepInside();
        if (!m_requestExplode) return;
        // Comes before KillObject, because the debris and the reward need the cage, and it clears
        // the request so that OnDestroy doesn't explode it again.
        Explode();
        App.ms_spawnerManager.KillObject(Object, onlyCulled: false);
    }

    /// <summary>Whatever has flung it, it only sways.</summary>
    protected override void OnLateUpdate()
    {
        // Replaces the velocity instead of capping it: anything above 5 becomes a sideways drift
        // of at most 1.
        if (body && body.Velocity.Length() > FastestSwing) body.Velocity = new Vector3(Rng.Range(-1f, 1f), 0, 0);
    }

    // Rams

    protected override void OnContactBegin(Contact contact)
    {
        if (contact.OtherObject.Layer == GameLogic.layerIndexFish)
        {
            // Limits how fast physics pushes the cage out of an overlapping fish; the contact
            // doesn't count as a ram.
            body.MaxDepenetrationSpeed = FishPushItOut;
            return;
        }
        var speed = player ? player.Bumps.preCollisionVelocity.Length() : 0;
        if (m_joltRepeatTimer > 0 || speed < m_minPanicJoltSpeed || player.Bumps.FindRam(contact) is null) return;
        m_recentlyJoltedTimer = m_recentJoltTimeDiff;
        // With the default speeds, a ram between 2 and 5 marks the cage as jolted but doesn't
        // start the repeat timer, so a harder one can still count right after it.
        if (speed <= m_minJoltSpeed) return;
        m_joltRepeatTimer = m_minJoltRepeatTime;
        // The damage grows with speed: by default 7.5 is halfway from 5 to 10 and takes 0.75
        // points, and 10 takes 1.
        if (m_canBeDamaged) TakeRam(Util.Remap(speed, m_minJoltSpeed, m_maxJoltSpeed, m_hitPointFractionAtMinJolt, 1));
        else
        {
            Play(SoundPlayer.SoundEffect.sfx_CageImpactMedium);
            Signals.Show(Localization.Get("IG_TEXTPULSE_PLAYER_FAILED_BITE"), Signals.Tone.danger);
        }
    }

    void TakeRam(float damage)
    {
        // A ram weakens the cage visibly when a whole point is lost. At half a point each, 3 to
        // 2.5 does, 2.5 to 2 doesn't, and 2 to 1.5 does again.
        var before = MathF.Floor(m_hitPointsRemaining);
        m_hitPointsRemaining = MathF.Max(0, m_hitPointsRemaining - damage);
        // Max above stops at exactly 0, so the comparison is reliable.
        if (m_hitPointsRemaining == 0)
        {
            RequestExplode(dueToEating: false);
            return;
        }
        var weaker = MathF.Floor(m_hitPointsRemaining) != before;
        Play(weaker ? SoundPlayer.SoundEffect.sfx_CageImpactHard : SoundPlayer.SoundEffect.sfx_CageImpactMedium);
        if (!weaker) return;
        var look = m_currentDamageState;
        ShowDamage();
        // Small pieces fly when the look changes, which not every lost point brings about.
        if (m_currentDamageState != look && debris) debris.ThrowSmall();
    }

    void ShowDamage()
    {
        // The bar shows the damage taken, not what is left; its maximum is at least 1 even for a
        // cage without points.
        if (m_healthBar) m_healthBar.SetHealth(m_maxHitPoints - m_hitPointsRemaining, Math.Max(m_maxHitPoints, 1));
        var left = (int)m_hitPointsRemaining;
        // Picks whole, bent or torn by thirds, rounded down. Of 6 points, 5 or more look whole, 4
        // and 3 bent, 2 and less torn. The first test keeps an unhurt cage whole even if it has a
        // single point.
        m_currentDamageState = left >= m_maxHitPoints ? 0 : left <= Math.Max(m_maxHitPoints / 3, 1) ? 2 : left <= Math.Max(2 * m_maxHitPoints / 3, 1) ? 1 : 0;
        for (var i = 0; i < m_damageStates.Length; i++)
            if (m_damageStates[i] is var look && look) look.SetActive(i == m_currentDamageState);
    }

    void Play(SoundPlayer.SoundEffect sound) => Signals.PlayAt(Transform.Position, sound);

    // Its end

    /// <summary>In its next frame. An eaten one has paid, whatever else breaks it.</summary>
    public void RequestExplode(bool dueToEating)
    {
        m_requestExplode = true;
        m_explodeDueToEating |= dueToEating;
    }

    public void OnSelfDestruct(KillAccumulator killAccumulator) => RequestExplode(dueToEating: false);

    void Explode()
    {
        // Cleared first, so that one request gives one explosion.
        m_requestExplode = false;
        Play(SoundPlayer.SoundEffect.sfx_CageImpactSmashed);
        if (debris) debris.Break();
        if (crew) crew.SetFree();
        if (!m_explodeDueToEating) Pay();
    }

    /// <summary>Some bites leave it no further frame.</summary>
    protected override void OnDestroy()
    {
        // Makes up for a request that OnUpdate hasn't reached; while scenes unload, nothing is
        // spawned or paid.
        if (m_requestExplode && !Scenes.Unloading) Explode();
    }

    void Pay()
    {
        if (m_pointsForKilling > 0 || m_healthForKilling > 0)
            player.Rewards.AwardPointsHealthBoostCoinsGemsGrowth(m_pointsForKilling, m_healthForKilling, 0, 0, 0, 0);
        // The kill is reported even when points and health are both 0.
        var kills = new KillAccumulator(Transform.Position, 0, isBite: false);
        kills.ProcessNonEdibleKill(Object, m_pointsForKilling);
        kills.ProcessKills(showObjectStrings: true);
    }

    /// <summary>The next one of the same spawner begins where this one ends.</summary>
    public void OnParentBoatDestroyed()
    {
        if (m_spawnerData) m_spawnerData.hitPoints = m_hitPointsRemaining;
        // After an explosion the crew is already free and its list empty, so this removes just
        // divers still in the cage.
        if (crew) crew.Cull();
    }
}
