/*
 * Flies as scenery with teeth: each frame it turns the rotors and, while the shark can be attacked
 * and is roughly in line, opens its doors and drops bombs at intervals. Contacts either hurt the
 * shark at the rotors or, if it boosts unstoppably, bring the helicopter down. Kill only passes
 * the death on to the Edible above it, the pilot; the body itself blows up when state is set to
 * exploding. That setter is the way to Explode, which destroys the object.
 */
namespace Brinefang;

/// <summary>The body of a helicopter: its rotors cut, and above the shark it drops bombs. Its pilot is the creature, and is eaten.</summary>
public class AIHelicopter : Component, IChecked
{
    public enum heliState { flying, exploding }

    const string DoorsOpen = "doors open", MainRotor = "helicopter-rotor", TailRotor = "helicopter-tail-rotor";
    const float DoorSpeed = 0.5f;
    const float RotorSpeed = 1440;   // degrees a second

    public bool m_dropBombs = true;

    /// <summary>It opens its doors while the shark is so little aside, and then drops one after each of these times.</summary>
    public float m_dropBombDistanceX = 5, m_dropBombFrequency = 1;   // seconds
    public Transform? m_anchorBomb;
    public SceneObject? m_bombPrefab;

    /// <summary>Of a rotor, and the seconds between two hits while it touches.</summary>
    public float m_playerAttackDamage = 1, m_playerAttackTimeOut = 0.5f;

    /// <summary>What is left of it.</summary>
    public SceneObject? m_explosionPrefab;
    public SceneObject? m_ColliderMainRotor, m_ColliderTailRotor;

    /// <summary>A toy, with fast rotors that sound high and soft.</summary>
    public bool m_isRC;

    Transform? mainRotor, tailRotor;
    Animation? doors;
    SoundSource engine = null!;
    heliState m_state;
    /// <summary>
    /// Two separate clocks: bombTimer counts down to the next bomb, rotorTimer counts up to the
    /// next cut.
    /// </summary>
    float bombTimer, rotorTimer;
    bool doorsOpen;

    static Player player => GameLogic.ms_player;

    public heliState state
    {
        get => m_state;
        set
        {
            // Stored before the blast, so OnUpdate no longer turns rotors or drops bombs once it
            // is exploding.
            m_state = value;
            if (value == heliState.exploding) Explode();
        }
    }

    IEnumerable<string> IChecked.Mistakes()
    {
        // Only reports the missing parts; at run time each rotor is checked before it is turned.
        foreach (var part in new[] { MainRotor, TailRotor })
            if (!Util.FindSubObjectTransform(this, part)) yield return $"a helicopter needs a part named \"{part}\"";
    }

    protected override void OnStart()
    {
        // Kinematic and without gravity, so physics neither drops it nor knocks it about.
        if (Get<Body>() is { } body) (body.UseGravity, body.Kinematic) = (false, true);
        (mainRotor, tailRotor) = (Util.FindSubObjectTransform(this, MainRotor), Util.FindSubObjectTransform(this, TailRotor));
        doors = GetInChildren<Animation>();
        engine = Object.GetOrAdd<SoundSource>();
        Signals.PlayFrom(engine, SoundPlayer.SoundEffect.sfx_HelicopterBlades);
        if (m_isRC) (engine.Pitch, engine.Volume) = (engine.Pitch * 3, engine.Volume / 4);
        // HandleDealDamage takes this subscription back when it runs.
        if (Get<DealDamageOnCollision>() is { } size) size.DealtDamage += HandleDealDamage;
    }

    protected override void OnUpdate()
    {
        if (App.paused || m_state != heliState.flying) return;
        // At 60 frames a second this is 24 degrees a frame, and 48 for a toy.
        var turn = RotorSpeed * (m_isRC ? 2 : 1) * Clock.Delta;
        if (mainRotor) mainRotor.Rotate(Vector3.UnitZ, turn);
        if (tailRotor) tailRotor.Rotate(Vector3.UnitX, turn);
        if (m_dropBombs && player && player.Wounds.CanBeAttacked()) Bomb();
    }

    // Bombs

    void Bomb()
    {
        // Only the sideways distance counts, however deep the shark is. At the default of 5, an
        // offset of 4.9 opens the doors and 5 shuts them.
        if (MathF.Abs(Transform.Position.X - player.position.X) >= m_dropBombDistanceX)
        {
            // Asked first, so the closing clip isn't started again on every frame out of range.
            if (doorsOpen) MoveDoors(open: false);
            return;
        }
        if (!doorsOpen)
        {
            MoveDoors(open: true);
            // A full interval has to pass after the doors open, which gives the shark a warning.
            // Leaving and coming back starts it afresh.
            bombTimer = m_dropBombFrequency;
            Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_CraneRelease);
        }
        bombTimer -= Clock.Delta;
        if (bombTimer > 0) return;
        bombTimer = m_dropBombFrequency;
        DropBomb();
    }

    void MoveDoors(bool open)
    {
        // Noted before the animation is looked for, so a helicopter without doors still drops its
        // bombs.
        doorsOpen = open;
        if (!doors || doors[DoorsOpen] is not { } clip) return;
        // One clip serves both ways; a negative speed plays it backwards.
        clip.Speed = open ? DoorSpeed : -DoorSpeed;
        doors.Play(DoorsOpen);
    }

    void DropBomb()
    {
        if (!m_bombPrefab) return;
        var anchor = m_anchorBomb ? m_anchorBomb.Position : Transform.Position;
        // Depth is set to zero so that the bomb falls in the plane where the shark swims.
        var bomb = App.ms_spawnerManager.Spawn(m_bombPrefab, null, anchor with { Z = 0 }, Quaternion.Identity);
        if (bomb.Get<Projectile>() is { } charge) charge.Init(-Vector3.UnitY, 0, spawnedByPlayer: false);
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_SantaBombDrop);
    }

    // What it touches

    protected override void OnContactBegin(Contact contact)
    {
        if (!IsPlayer(contact)) return;
        // Such a shark is spared the rotors: the helicopter goes down wherever it was touched.
        if (player.Boost.isBoosting && player.Wounds.m_unstoppable) HandleDealDamage(0, player.Object);
        else if (IsCut(contact)) HurtPlayer();
    }

    protected override void OnContactStay(Contact contact)
    {
        if (!IsPlayer(contact) || !IsCut(contact)) return;
        // The first cut came from OnContactBegin; this adds up touching time, so at 0.5 the next
        // one follows after half a second of contact.
        rotorTimer += Clock.Delta;
        if (rotorTimer < m_playerAttackTimeOut) return;
        rotorTimer = 0;
        HurtPlayer();
    }

    /// <summary>
    /// Compares roots, so a touch by any part of the shark's body counts.
    /// </summary>
    static bool IsPlayer(Contact contact) => player && contact.OtherObject.Root == player.Object;

    /// <summary>Rotors that stand still don't cut.</summary>
    bool IsCut(Contact contact) => Enabled && !player.IsMegaShark && !player.Gear.isVortexSuctionActive &&
        (contact.Own.Object == m_ColliderMainRotor || contact.Own.Object == m_ColliderTailRotor);

    void HurtPlayer()
    {
        player.Wounds.OnAttackDamage(m_playerAttackDamage, Object, Player.DamageBlood.medium, true);
        Signals.PlayAt(player.position, SoundPlayer.SoundEffect.sfx_squelsh2);
    }

    // Its end

    /// <summary>Something large has rammed it. One hit is enough, and pays whoever it was.</summary>
    public void HandleDealDamage(int damage, SceneObject other)
    {
        // Unsubscribed before the kill, so further collisions can't report the same wreck again.
        if (Get<DealDamageOnCollision>() is { } size) size.DealtDamage -= HandleDealDamage;
        var kills = new KillAccumulator(player.position, 0, isBite: false);
        // The eater is null if the thing that rammed it has none; Kill accepts that and passes it
        // on.
        Kill(other.Get<Eater>(), kills, Edible.DeathCause.BlownUp);
        kills.ProcessKills(true);
    }

    /// <summary>Kills the pilot, and it with him.</summary>
    public void Kill(Eater? eater, KillAccumulator killAccumulator, Edible.DeathCause deathCause)
    {
        // Without an Edible above it there is no pilot to kill, and the helicopter flies on.
        if (GetInParents<Edible>() is not { } pilot) return;
        // Set before the bite, so that the cause is known while OnBitten runs.
        pilot.CauseOfDeath = deathCause;
        pilot.OnBitten(eater, Edible.KillStyle.instagibs, killAccumulator);
    }

    void Explode()
    {
        // The engine sound is ended before its object goes, and the wreck is created at the same
        // pose while that can still be read.
        Signals.Silence(engine);
        if (m_explosionPrefab) m_explosionPrefab.Instantiate(position: Transform.Position, rotation: Transform.Rotation);
        Destroy(Object);
    }
}
