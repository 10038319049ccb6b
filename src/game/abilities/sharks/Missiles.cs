/*
 * Keeps a store of missiles that grows by a fixed number for each mine and shrinks by one for each
 * shot. Prepare makes firing the tap action and empties the store; after that Tick must run
 * regularly, as it refreshes the lamps and then handles the trigger. SetFire only notes the wish
 * to fire, and the shot itself comes in Tick. Changes to the store set flags, so the lamps are
 * redrawn only when needed.
 */
namespace Brinefang;

/// <summary>The robo shark's: turns eaten mines into missiles.</summary>
public sealed class Missiles : SharkPart
{
    const float MissileSeconds = 0.33f;   // between two missiles while a console's button is held

    /// <summary>One lamp for each mine; dark and lit.</summary>
    public SceneObject[] m_roboMinesIndicators = [];
    public Material[] m_roboMinesIndicatorsMaterials = [];
    public int m_roboMinesMaxCanEat = 3;
    public int m_roboMinesProjectilesPerMineEaten = 10;
    public SceneObject? m_roboMissilePrefab;
    public float m_roboMissileSpeed = 25;
    public float m_roboMissileDamage = 30;

    bool m_lastIsFiring, m_roboMinesProjectilesIncremented, m_roboMinesProjectilesChanged;
    float m_timeSinceLastMissileFired;

    public int RoboMinesProjectilesStored { get; set; }
    public bool RoboHasMines => RoboMinesProjectilesStored > 0;
    public bool isFiring { get; private set; }

    public void IncrementRoboMinesProjectilesStored()
    {
        // Capped at full mines: with 10 for each mine and 3 mines, 25 stored and one more eaten
        // gives 30, not 35.
        RoboMinesProjectilesStored = Math.Min(RoboMinesProjectilesStored + m_roboMinesProjectilesPerMineEaten,
            m_roboMinesProjectilesPerMineEaten * m_roboMinesMaxCanEat);
        m_roboMinesProjectilesIncremented = m_roboMinesProjectilesChanged = true;
    }

    public void DecrementRoboMineStored()
    {
        RoboMinesProjectilesStored = Math.Max(RoboMinesProjectilesStored - 1, 0);
        m_roboMinesProjectilesChanged = true;
    }

    public void SetFire(bool on) => isFiring = on && !Shark.Cinematics.isInCinematic;
    public void StopFire() => isFiring = false;

    internal void Prepare()
    {
        Shark.Powers.m_tapAction = Player.TapAction.fire;
        EmptyStore();
    }

    internal void EmptyStore()
    {
        RoboMinesProjectilesStored = 0;
        // Drops a load still waiting for the shark to swallow, so its sound doesn't play for an
        // emptied store.
        m_roboMinesProjectilesIncremented = false;
        ForceUpdateRoboMinesIndicators();
    }

    internal void Tick()
    {
        if (m_roboMinesProjectilesChanged) UpdateRoboMinesIndicators();
        UpdateFireRoboMissile();
    }

    /// <summary>A mine is loaded once it has been swallowed.</summary>
    void UpdateRoboMinesIndicators()
    {
        if (m_roboMinesProjectilesIncremented)
        {
            // The changed flag stays set on this way out, so each Tick tries again until the
            // shaking stops; lamps for missiles fired meanwhile wait too.
            if (Shark.eater.isShaking) return;
            m_roboMinesProjectilesIncremented = false;
            Signals.PlayAt(Shark.position, SoundPlayer.SoundEffect.sfx_RoboLoadMine);
        }
        ForceUpdateRoboMinesIndicators();
    }

    /// <summary>A lamp is lit as long as any missile of its mine is left.</summary>
    public void ForceUpdateRoboMinesIndicators()
    {
        m_roboMinesProjectilesChanged = false;
        // Rounded up, so 11 missiles at 10 for each mine light two lamps and 10 light one. The
        // test for 0 avoids a division by zero.
        var mines = m_roboMinesProjectilesPerMineEaten == 0 ? 0 : MathF.Ceiling((float)RoboMinesProjectilesStored / m_roboMinesProjectilesPerMineEaten);
        for (var i = 0; i < m_roboMinesIndicators.Length; i++)
            m_roboMinesIndicators[i].Get<MeshRenderer>()!.SharedMaterial = m_roboMinesIndicatorsMaterials[i < mines ? 1 : 0];
    }

    /// <summary>One missile for each press; on consoles the button can be held.</summary>
    void UpdateFireRoboMissile()
    {
        m_timeSinceLastMissileFired += Clock.Delta;
        if (Shark.Powers.m_tapAction != Player.TapAction.fire) return;
        var justPressed = isFiring && !m_lastIsFiring;
        // Remembers the press even though isFiring is cleared after the attempt, so a
        // SetFire(true) repeated before the next Tick isn't taken for a new press.
        m_lastIsFiring = isFiring;
        // With an empty store a console too needs a fresh press, so holding the button doesn't
        // repeat the error click.
        var holds = PlatformUtils.Instance.IsConsole && RoboHasMines;
        if (!(holds ? isFiring && m_timeSinceLastMissileFired >= MissileSeconds : justPressed)) return;
        AttemptFireRoboMissile();
        // The wish is used up even if the animation state refused the shot; a held button has to
        // call SetFire again.
        isFiring = false;
    }

    void AttemptFireRoboMissile()
    {
        // Refusing here leaves the timer alone, so a held button can fire as soon as the state
        // allows it.
        if (Shark.animControl.state is not (AnimControl.State.swim or AnimControl.State.idle or AnimControl.State.attack or AnimControl.State.hitReact)) return;
        Shark.animControl.PlayShoot();
        if (RoboHasMines) FireRoboMissile(Transform.Right);
        else Signals.PlayAt(Shark.position, SoundPlayer.SoundEffect.sfx_RoboClickError);
    }

    /// <summary>
    /// Expects a direction of length 1, because it is multiplied by the speed. It doesn't look at
    /// the store, which the decrement keeps from going below 0.
    /// </summary>
    public void FireRoboMissile(Vector3 pointDir)
    {
        m_timeSinceLastMissileFired = 0;
        if (!m_roboMissilePrefab) return;
        var missile = App.ms_spawnerManager.Spawn(m_roboMissilePrefab, null, Shark.mouthPoint!.Position,
            Maths.AngleAxis(Util.ToAngleDegreesXY(pointDir), Vector3.UnitZ));
        // The shark's own velocity is added: at 10 units forward a missile of speed 25 flies at
        // 35.
        missile.Get<Projectile>()!.Init(pointDir * m_roboMissileSpeed + Shark.velocity, m_roboMissileDamage, true);
        DecrementRoboMineStored();
        Signals.PlayAt(Shark.position, SoundPlayer.SoundEffect.sfx_RoboFireMine);
    }
}
