namespace Brinefang;

/// <summary>How creatures of one kind bear a stun, ice, stone, fire, a laser or a vortex.</summary>
/// <param name="Speed">Of their movement meanwhile.</param>
/// <param name="ClipRate">Of their clips meanwhile.</param>
/// <param name="MovesOn">They go on with what they do; only its time runs.</param>
/// <param name="EndsAtTime">It ends in the frame that completes its time, not in the one after.</param>
public readonly record struct Affliction(float? Speed = null, float? ClipRate = null, bool MovesOn = false, bool EndsAtTime = false);

/// <summary>
/// What a creature suffers from, told by the states of its behaviour: begins it, lets its time run, and tells edible and
/// behaviour when it is over. What the behaviour does besides stands there, in `Bears` and the three steps after it.
/// </summary>
public sealed class Afflictions(AI creature)
{
    sealed record Running(AI.State Effect, Affliction Manner, float Seconds)
    {
        public float time;

        public bool IsOver => Manner.EndsAtTime ? time >= Seconds : time > Seconds;
    }

    readonly List<Running> running = [];

    public bool Any => running.Count > 0;

    public bool Has(AI.State effect)
    {
        foreach (var one in running)
            if (one.Effect == effect) return true;
        return false;
    }

    /// <summary>Nothing happens to one that doesn't mind it.</summary>
    internal void Begin(AI.State effect, float seconds)
    {
        if (creature.Bears(effect) is not { } manner) return;
        running.RemoveAll(one => one.Effect == effect);
        running.Add(new Running(effect, manner, seconds));
        if (!manner.MovesOn) creature.Enter(effect, newClock: effect != AI.State.ignited);
        if (manner.Speed is { } speed && creature.Get<MovementControl>() is { } movement) movement.movementSpeed = speed;
        if (effect == AI.State.vortexStunned && creature.Get<Body>() is { } body) body.Locked &= ~(Axes.X | Axes.Z);
        creature.OnAfflicted(effect);
        if (manner.ClipRate is { } rate) creature.SetClipRate(rate);
    }

    /// <summary>One frame. True while something keeps the creature from all that it would do else.</summary>
    public bool Tick()
    {
        var held = false;
        for (var i = running.Count - 1; i >= 0; i--)
        {
            if (i >= running.Count) continue;   // the end of one has ended others
            var one = running[i];
            if (!one.Manner.MovesOn && creature.state != one.Effect)
            {
                running.RemoveAt(i);
                FreeClips(one);
                if (creature.Get<Edible>() is { } marked) marked.Status.OnReplaced(one.Effect);
                continue;
            }
            held |= !one.Manner.MovesOn;
            one.time += Clock.Delta;
            creature.UpdateAfflicted(one.Effect, one.time);
            if (one.IsOver && running.Remove(one)) End(one);
        }
        return held;
    }

    /// <summary>Gives the creature back, unless the effect was to kill it.</summary>
    void End(Running one)
    {
        FreeClips(one);
        if (creature.Get<Edible>() is { } edible) edible.Status.OnTimeOut(one.Effect);
        creature.OnRecovered(one.Effect);
    }

    /// <summary>They run as usual again, unless another effect has its own rate for them.</summary>
    void FreeClips(Running ended)
    {
        if (ended.Manner.ClipRate is not null && !SetsClipRate) creature.SetClipRate(1);
    }

    bool SetsClipRate => running.Exists(static one => one.Manner.ClipRate is not null);

    /// <summary>Lets go of everything, and tells nobody.</summary>
    public void Clear()
    {
        if (SetsClipRate) creature.SetClipRate(1);
        running.Clear();
    }
}
