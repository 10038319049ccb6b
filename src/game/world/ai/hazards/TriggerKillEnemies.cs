/*
 * Sorts out what has entered the volume and ends it in the way that suits it. Breakable walls and
 * special buildings are dealt with first and leave the trigger in place; everything else goes
 * through Kill, whose result picks the sound and the effect. One KillAccumulator gathers the kills
 * of an entry and is processed afterwards. The player's eater is named as the killer, so nothing
 * happens without a player.
 */
namespace Brinefang;

/// <summary>A volume that destroys whatever enters it, in the name of the player's shark.</summary>
public sealed class TriggerKillEnemies : Component
{
    /// <summary>Where something was killed, and at the trigger itself.</summary>
    public ParticleManager.ID m_vfx = ParticleManager.ID.none;
    public SoundPlayer.SoundEffect m_sfx = SoundPlayer.SoundEffect.sfx_Illegal;

    public Edible.DeathCause causeOfDeath;
    public Edible.KillStyle m_killStyle = Edible.KillStyle.instakill;
    public bool m_destroyWall, m_destroySharkCages, m_instaKillInvaders;

    /// <summary>Its first kill uses it up.</summary>
    public bool m_destroyWhenTriggered;

    /// <summary>Told just before a used-up one goes.</summary>
    public Action<SceneObject>? m_callback { get; set; }

    static Player player => GameLogic.ms_player;

    protected override void OnTriggerEnter(Collider other)
    {
        // BreaksWall stands last because it acts: it may tear the wall down, and must not do so
        // without a player or in the front end.
        if (!player || King._FlowManager is { State: FlowManager.EState.InFrontEnd } || BreaksWall(other.Object)) return;
        var kills = new KillAccumulator(Transform.Position, 0, isBite: false);
        // The tag is looked for on the Edible above the collider. Machines are let through to Kill
        // even if such a building is their parent.
        if (other.Object.GetInParents<Edible>() is { } building && building.Object.Tag == "VududozadaBuilding" && !IsMachine(other.Object))
        {
            Wreck(building);
            return;
        }
        if (Kill(other.Object, kills))
        {
            // Comes after Kill, which has only filled the accumulator up to here.
            kills.ProcessKills(true);
            PlaySound(m_sfx);
            ParticleManager.EmitBatchedParticle(m_vfx, other.Transform.Position);
            Edible.LiveEvent?.AddGenericEvent(Name, 1);
        }
        else
        {
            PlaySound(SoundPlayer.SoundEffect.sfx_CageImpactHard);
            kills.ProcessKills(true);
        }
        if (!m_destroyWhenTriggered) return;
        // Called while the object still exists, so the listener can read it.
        m_callback?.Invoke(Object);
        Destroy(Object);
    }

    bool BreaksWall(SceneObject hit)
    {
        if (!m_destroyWall || hit.Tag != "BreakableWall") return false;
        // The wall decides by shark type; a refusal returns false, and the hit is then treated
        // like any other.
        if (hit.GetInParents<BreakWallController>() is not { } wall || !wall.CanBeDestroyed(player.SharkType)) return false;
        wall.DestroyWall(hit.Transform.Position);
        return true;
    }

    /// <summary>Buildings that only some sharks can tear down; they fill its power.</summary>
    static void Wreck(Edible building)
    {
        // Without this component the building stands and gives no power.
        if (building.Get<AICollisionBasedEntity>() is not { } entity) return;
        entity.Destroy(player.eater);
        if (UIHudManager.Instance is { } hud) hud.Abilities.AbilityAmount += building.m_healthForKilling;
    }

    static bool IsMachine(SceneObject hit) => hit.Get<AIMine>() || hit.Get<AIHelicopter>() || hit.Get<AISub>();

    /// <summary>False for what can't be killed.</summary>
    bool Kill(SceneObject hit, KillAccumulator kills)
    {
        // The order matters: kinds with their own way to end come first, and the search for an
        // Edible among the parents is the fallback. A cage without m_destroySharkCages, or an
        // invader without its flag, falls through to the later tests.
        if (hit.Get<AIMine>() is { } mine) mine.Explode(damagePlayer: false, killEdibles: true);
        else if (hit.Get<AIHelicopter>() is { } helicopter) helicopter.Kill(player.eater, kills, Edible.DeathCause.BlownUp);
        else if (m_destroySharkCages && hit.Get<SharkCage>() is { } cage) cage.RequestExplode(dueToEating: false);
        else if (hit.Get<AISub>() is { } submarine) submarine.OnSelfDestruct(kills);
        else if (m_instaKillInvaders && hit.Get<AIEnemyPlayers>() is { } invader) invader.Kill(player.eater, kills, causeOfDeath);
        else if (hit.GetInParents<Edible>() is { } edible)
        {
            // Enabled and given its cause of death before the bite, so that both hold while
            // OnBitten runs.
            edible.Enabled = true;
            edible.CauseOfDeath = causeOfDeath;
            edible.OnBitten(player.eater, m_killStyle, kills);
        }
        else return false;
        return true;
    }

    /// <summary>Bursts at once, at the given point.</summary>
    public void OnPlayerDead(Vector3 position)
    {
        // Nothing is killed on this path, and m_callback isn't called.
        PlaySound(m_sfx);
        ParticleManager.EmitBatchedParticle(m_vfx, position);
        DestroyNow(Object);
    }

    void PlaySound(SoundPlayer.SoundEffect sound)
    {
        Signals.PlayAt(Transform.Position, sound);
    }
}
