/*
 * Keeps the robo shark's missile store, its lamps and its firing. Eating a mine adds missiles and
 * raises flags that UpdateRoboMinesIndicators turns into a sound and new lamps. SetFire only
 * records a wish to fire; UpdateFireRoboMissile judges it, AttemptFireRoboMissile checks the
 * animation, and FireRoboMissile spawns the missile and takes it from the store.
 */
namespace Brinefang;

// The robo shark turns eaten mines into missiles.
public partial class Player
{
    const float MissileSeconds = 0.33f;   // between two missiles while a console's button is held

    public bool RoboHasMines => RoboMinesProjectilesStored > 0;

    public void IncrementRoboMinesProjectilesStored()
    {
        if (!IsRobo) return;
        // With 3 missiles a mine and room for 4 mines the store stops at 12, so a mine eaten at 11
        // adds just one.
        RoboMinesProjectilesStored = Math.Min(RoboMinesProjectilesStored + m_roboMinesProjectilesPerMineEaten,
            m_roboMinesProjectilesPerMineEaten * m_roboMinesMaxCanEat);
        m_roboMinesProjectilesIncremented = m_roboMinesProjectilesChanged = true;
    }

    public void DecrementRoboMineStored()
    {
        if (!IsRobo) return;
        RoboMinesProjectilesStored = Math.Max(RoboMinesProjectilesStored - 1, 0);
        m_roboMinesProjectilesChanged = true;
    }

    public void SetFire(bool on) => isFiring = on && !isInCinematic;
    public void StopFire() => isFiring = false;

    void PrepareRoboShark()
    {
        m_tapAction = TapAction.fire;
        EmptyMissileStore();
    }

    void EmptyMissileStore()
    {
        RoboMinesProjectilesStored = 0;
        m_roboMinesProjectilesIncremented = false;
        ForceUpdateRoboMinesIndicators();
    }

    /// <summary>A mine is loaded once it has been swallowed.</summary>
    void UpdateRoboMinesIndicators()
    {
        if (!m_roboMinesProjectilesChanged) return;
        if (m_roboMinesProjectilesIncremented)
        {
            // The changed flag stays set, so this is tried again on each update until the shaking
            // ends.
            if (eater.isShaking) return;
            m_roboMinesProjectilesIncremented = false;
            PlayFrom(audioSourceMouth, SoundPlayer.SoundEffect.sfx_RoboLoadMine);
        }
        ForceUpdateRoboMinesIndicators();
    }

    /// <summary>One lamp for each mine, as long as any of its missiles are left.</summary>
    public void ForceUpdateRoboMinesIndicators()
    {
        m_roboMinesProjectilesChanged = false;
        // Rounds up so that a partly used mine keeps its lamp: at 3 a mine, 7 missiles light three
        // lamps and 6 light two. The test for 0 avoids dividing by it.
        var mines = m_roboMinesProjectilesPerMineEaten == 0 ? 0 : MathF.Ceiling((float)RoboMinesProjectilesStored / m_roboMinesProjectilesPerMineEaten);
        for (var i = 0; i < m_roboMinesIndicators.Length; i++)
            m_roboMinesIndicators[i].Get<MeshRenderer>()!.SharedMaterial = m_roboMinesIndicatorsMaterials[i < mines ? 1 : 0];
    }

    /// <summary>One missile for each press; on consoles the button can be held.</summary>
    void UpdateFireRoboMissile()
    {
        m_timeSinceLastMissileFired += Clock.Delta;
        if (m_tapAction != TapAction.fire) return;
        var justPressed = isFiring && !m_lastIsFiring;
        // Stored before any return, so a button that stays down counts as one press.
        m_lastIsFiring = isFiring;
        // With an empty store consoles also go by presses, so the error click isn't repeated while
        // the button is held.
        var holds = PlatformUtils.Instance.IsConsole && RoboHasMines;
        if (!(holds ? isFiring && m_timeSinceLastMissileFired >= MissileSeconds : justPressed)) return;
        AttemptFireRoboMissile();
        // Cleared even if the animation allowed no shot: the wish is dropped, not saved, and
        // SetFire must raise it again.
        isFiring = false;
    }

    void AttemptFireRoboMissile()
    {
        if (animControl.state is not (AnimControl.State.swim or AnimControl.State.idle or AnimControl.State.attack or AnimControl.State.hitReact)) return;
        animControl.PlayShoot();
        if (RoboHasMines) FireRoboMissile(Transform.Right);
        else PlayFrom(audioSourceMouth, SoundPlayer.SoundEffect.sfx_RoboClickError);
    }

    public void FireRoboMissile(Vector3 pointDir)
    {
        m_timeSinceLastMissileFired = 0;
        // Without a prefab no missile is spent, though the waiting time has restarted.
        if (!m_roboMissilePrefab) return;
        var missile = App.ms_spawnerManager.Spawn(m_roboMissilePrefab, null, mouthPoint!.Position,
            Maths.AngleAxis(Util.ToAngleDegreesXY(pointDir), Vector3.UnitZ));
        // The shark's velocity is added so that the missile keeps its lead on a moving shark. The
        // length of pointDir scales the speed, so pass a unit vector.
        missile.Get<Projectile>()!.Init(pointDir * m_roboMissileSpeed + velocity, m_roboMissileDamage, true);
        DecrementRoboMineStored();
        PlayFrom(audioSourceMouth, SoundPlayer.SoundEffect.sfx_RoboFireMine);
    }
}
