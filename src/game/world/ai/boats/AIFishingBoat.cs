/*
 * Handles the end of a crewed boat, by a bite or by self-destruction. Both ways first detach the
 * crew through TakeRidersOff, then reach Burst for debris, particles and sound. They differ in who
 * is credited: a bite passes its accumulator on to each edible rider, while self-destruction
 * removes the riders unscored before the boat itself is bitten.
 */
namespace Brinefang;

/// <summary>Breaks into flying pieces when it is bitten, and its crew dies with it.</summary>
public class AIFishingBoat : AIKillStrings, ISelfDestruct
{
    const int NumDebris = 16;
    const float SlowestPiece = 5, FastestPiece = 10, FastestSpin = 300;   // units and degrees a second

    static readonly Vector3 Spread = new(8, 2, 0);

    public SceneObject? m_debrisPrefab;

    public override bool CanBeLured() => false;

    /// <summary>Wood feels nothing, but it thaws and cools down like others.</summary>
    protected internal override Affliction? Bears(State effect) =>
        effect is State.laserStunned or State.frozen or State.medusaStunned ? new(MovesOn: true, EndsAtTime: true) : null;

    protected override void OnUpdate()
    {
        if (!App.paused) Afflictions.Tick();
    }

    public override void OnBitten(Eater? eater, KillAccumulator? killAccumulator)
    {
        // Ends any running affliction before the boat goes to pieces.
        Afflictions.Clear();
        // Without an accumulator the riders are just set loose, not bitten.
        foreach (var rider in TakeRidersOff())
            if (killAccumulator is not null && rider.Get<Edible>() is { } edible) edible.OnBitten(eater, Edible.KillStyle.instagibs, killAccumulator);
        Burst();
        base.OnBitten(eater, killAccumulator);
    }

    /// <summary>Nobody gets points for its crew.</summary>
    public void OnSelfDestruct(KillAccumulator killAccumulator)
    {
        var edible = Get<Edible>();
        // A boat that is already dying has dealt with its crew, so a second destruction is
        // ignored.
        if (edible && edible.isDying) return;
        // The crew must be gone before the bite below. OnBitten asks for riders again, and finding
        // none it has nobody to add to the accumulator.
        foreach (var rider in TakeRidersOff()) App.ms_spawnerManager.KillObject(rider.Object, onlyCulled: false);
        // With nothing to bite, OnBitten would not be reached, so the bursting and the removal are
        // done here.
        if (!edible)
        {
            Burst();
            App.ms_spawnerManager.KillObject(Object, onlyCulled: false);
            return;
        }
        if (Get<ObjectStrings>() is { } strings && strings.StrSingleKill(false, false, -1) is { } text) FloatingText.Resting(text, Transform.Position);
        edible.OnBitten(null, Edible.KillStyle.instagibs, killAccumulator);   // bursts it
    }

    /// <summary>It sinks without them.</summary>
    List<AI> TakeRidersOff()
    {
        if (Get<Floater>() is { } floater) floater.Enabled = false;
        var riders = GetAllInChildren<AI>();
        // The search includes the boat's own AI, which must not be treated as its own passenger.
        // The list is complete before anyone is detached, so the loop doesn't disturb it.
        riders.Remove(this);
        foreach (var rider in riders) rider.Object.SetParent(null);
        return riders;
    }

    void Burst()
    {
        ThrowDebris();
        ParticleManager.EmitMineExplosion(Transform.Position);
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_EatBoat);
    }

    void ThrowDebris()
    {
        if (!m_debrisPrefab) return;
        for (var i = 0; i < NumDebris; i++)
        {
            // One random point gives both place and direction, so pieces fly outwards. For (0.6,
            // 0.8) the piece starts 4.8 aside and 1.6 up, and leaves along (0.6, 0.8) at 5 to 10
            // units a second.
            Vector3 aside = Util.RandInsideUnitCircle();
            var piece = App.ms_spawnerManager.Spawn(m_debrisPrefab, null, Transform.Position + aside * Spread, Quaternion.Identity);
            if (piece.Get<Body>() is not { } body) continue;
            body.Velocity = Maths.Normalized(aside) * Rng.Range(SlowestPiece, FastestPiece);
            // The spin is drawn in degrees and converted, since the body takes radians: 300
            // degrees become about 5.24.
            body.AngularVelocity = Rng.OnUnitSphere * Rng.Range(-FastestSpin, FastestSpin) * Maths.Radians;
        }
    }
}
