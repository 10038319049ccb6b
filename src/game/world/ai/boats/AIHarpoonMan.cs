/*
 * Links a crewman's condition to the gun he serves. On an AIHarpoonBoat the boat fires the gun and
 * he merely reports his state to it; on any other boat he ticks the gun himself from OnUpdate.
 */
namespace Brinefang;

/// <summary>Serves the gun of his boat. Whatever keeps him from it silences it.</summary>
public sealed class AIHarpoonMan : AI
{
    AIHarpoonBoat? m_parentBoat;

    /// <summary>On a boat that has other things to do he serves it alone.</summary>
    HarpoonGun? gun;

    protected override void OnStart()
    {
        m_parentBoat = Object.Root.Get<AIHarpoonBoat>();
        // Looked up just when there is no harpoon boat. That boat ticks its gun itself, and a
        // second Tick in the same frame would make it turn and reload twice as fast.
        if (!m_parentBoat) gun = Object.Root.Get<HarpoonGun>();
    }

    protected override void OnUpdate()
    {
        // Here an affliction or his death silences the gun directly, since no boat is there to be
        // told.
        if (!App.paused && !Afflictions.Tick() && m_state != State.die && gun) gun.Tick();
    }

    bool CanInteractWithAny => m_state is not (State.die or State.stunned or State.frozen or State.vortexStunned);

    public override bool CanBeLaserStunned() => CanInteractWithAny;
    public override bool CanBeFrozen() => CanInteractWithAny;
    public override bool CanBeVortexStunned() => CanInteractWithAny;
    public override bool CanBeLured() => false;

    /// <summary>
    /// Rate 0 holds his pose while frozen or petrified, and 3 makes him flail. Fire is not marked
    /// to end at its time, unlike the stuns.
    /// </summary>
    protected internal override Affliction? Bears(State effect) => effect switch
    {
        State.laserStunned or State.hitStunned => new(EndsAtTime: true, ClipRate: 3),
        State.frozen or State.medusaStunned => new(EndsAtTime: true, ClipRate: 0),
        State.ignited => new(ClipRate: 3),
        State.vortexStunned => new(),
        _ => null,
    };

    protected internal override void OnAfflicted(State effect)
    {
        if (m_parentBoat) m_parentBoat.SetManned(effect == State.vortexStunned);
        if (effect == State.vortexStunned) Object.SetParent(null);
    }

    protected internal override void OnRecovered(State effect)
    {
        Enter(State.idle);
        if (m_parentBoat) m_parentBoat.SetManned(true);
    }

    public override void OnBitten(Eater? eater, KillAccumulator? killAccumulator)
    {
        Enter(State.die);
        // Final for the boat: it keeps the death in a flag of its own, so no later report can man
        // it again.
        if (m_parentBoat) m_parentBoat.OnBlokeDied();
    }
}
