/*
 * Casts a ray each frame to find how far the beam gets, stretches the visual to that reach, then
 * burns what a capsule of the same reach overlaps. Enabling the object starts the growth anew. The
 * order in OnUpdate matters, since Burn uses the Reach that Stretch has just stored. What is hit
 * reacts by its kind, and a hit that counts may bring up a text.
 */
namespace Brinefang;

/// <summary>
/// A beam that grows to its full length at once, breaks weak walls, ends at strong ones and sets alight what it touches. It is
/// on while its object is active.
/// </summary>
public sealed class BurningBeam : Component
{
    const int Burns = 0x1004D200, Walls = GameLogic.layerBitDefault;
    const float ChanceOfText = 0.02f;   // for each hit in each frame
    const float SecondsBetweenTexts = 1.5f;

    public float m_increaseFlameTime = 0.2f;   // seconds

    /// <summary>One unit long; it is stretched along its x axis.</summary>
    public Transform m_vfx = null!;

    /// <summary>Where a wall stops it.</summary>
    public ParticleSystem? m_impact;
    public float m_igniteTimeMin = 0.2f, m_igniteTimeMax = 3;   // seconds

    /// <summary>For a shark of the size of its model.</summary>
    public float m_MaxFlameDistance = 5, m_MaxRadius = 1;

    public ParticleManager.ID m_flames = ParticleManager.ID.ignitedBlue;
    public Edible.DeathCause m_deathCause = Edible.DeathCause.AtomicBreath;

    /// <summary>What it says now and then, if anything.</summary>
    public string m_locId = "IG_TEXTPULSE_SHARKJIRA_ATOMICBREATH";

    readonly List<Collider> found = [];
    /// <summary>
    /// The age starts over with each activation, but nextText doesn't, so the wait between texts
    /// also spans beams that follow each other quickly.
    /// </summary>
    float age, nextText;
    bool m_giantCrabHitDone;

    static Player Shark => GameLogic.ms_player;

    public float Reach { get; private set; }
    float Size => Transform.Scale.X;

    protected override void OnEnable()
    {
        (age, m_giantCrabHitDone) = (0, false);
        Stretch(0);
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        age += Clock.Delta;
        // Growth is linear in time: with 0.2 seconds, an age of 0.05 gives a quarter of the full
        // length. The wall is tested against the grown length, so one further away isn't touched
        // yet.
        Stretch(MeetWall(m_MaxFlameDistance * Size * MathF.Min(age / m_increaseFlameTime, 1)));
        Burn();
    }

    void Stretch(float reach)
    {
        Reach = reach;
        // The reach is in world units, so the size is divided out: 10 units at size 2 give a scale
        // of 5. The lower bound keeps the scale above zero when the reach is 0.
        m_vfx.LocalScale = m_vfx.LocalScale with { X = MathF.Max(reach / Size, 0.01f) };
    }

    /// <summary>How far it gets.</summary>
    float MeetWall(float reach)
    {
        var meets = Physics.Ray(Transform.Position, Transform.Right, out var hit, reach, Walls, triggers: false);
        ShowImpact(meets ? hit.Point : null);
        if (!meets) return reach;
        // A breakable wall doesn't shorten the beam, even in the frame in which it is hit; other
        // walls cut it at the distance of the hit.
        if (hit.Collider.Object.Tag != "BreakableWall") return hit.Distance;
        if (hit.Collider.Object.GetInParents<BreakWallController>() is { } wall) wall.DestroyWall(hit.Point);
        return reach;
    }

    void ShowImpact(Vector3? place)
    {
        if (!m_impact) return;
        if (place is { } at) m_impact.Transform.Position = at;
        // Play is called just when the particles are at rest, so a beam held against a wall
        // doesn't restart them each frame.
        if (place is null) m_impact.Stop();
        else if (!m_impact.IsPlaying) m_impact.Play();
    }

    void Burn()
    {
        var from = Transform.Position with { Z = 0 };
        Physics.OverlapCapsule(from, from + Transform.Right * Reach, m_MaxRadius * Size, found, Burns);
        foreach (var collider in found)
            if (collider && Hit(collider.Object)) Boast(collider.Transform.Position);
    }

    /// <summary>False for what it only collects.</summary>
    bool Hit(SceneObject hit)
    {
        // The first match wins, so the special kinds must come before the general Edible. The
        // submarine is looked for on the hit object itself, the others also in its parents.
        if (hit.GetInParents<SharkCage>() is { } cage) cage.RequestExplode(dueToEating: false);
        else if (hit.Tag == "ToxicBarrel" && hit.GetInParents<ToxicBarrel>() is { } barrel) barrel.Ignite();
        else if (hit.GetInParents<AICollisionBasedEntity>() is { } entity) entity.Destroy(Shark.eater);
        else if (hit.GetInParents<AIGiantCrab>() is { } crab) return Hit(crab);
        else if (hit.GetInParents<Edible>() is { } edible) return Ignite(edible);
        else if (hit.Get<AISub>() is { } submarine) BlowUp(submarine);
        else return false;
        return true;
    }

    /// <summary>For twice the points.</summary>
    static void BlowUp(AISub submarine)
    {
        submarine.m_pointsForKilling *= 2;
        submarine.OnSelfDestruct(new KillAccumulator(Shark.position, 0, isBite: false));
    }

    /// <summary>Once each time.</summary>
    bool Hit(AIGiantCrab crab)
    {
        // The flag belongs to the beam and not to the crab: after one hit, no crab is hit again
        // until the beam is enabled anew.
        if (m_giantCrabHitDone) return false;
        m_giantCrabHitDone = true;
        crab.OnHitByPlayer();
        return true;
    }

    bool Ignite(Edible edible)
    {
        if (edible.isDying) return false;
        // The beam overlaps its prey frame after frame. What burns already is not ignited a second
        // time, but still counts as a hit for the text.
        if (edible.Status.IsBurning) return true;
        var kills = new KillAccumulator(Shark.position, 0, isBite: false);
        edible.CauseOfDeath = m_deathCause;
        // Collectables, picked by their range of type values, are bitten at once instead of
        // burning, and the false keeps the text away.
        if (edible.TypeID is >= TypeAttributes.TypeID.collectableItem1 and <= TypeAttributes.TypeID.collectableItem15
            or TypeAttributes.TypeID.missionShell or TypeAttributes.TypeID.battlePassToken)
        {
            edible.OnBitten(Shark.eater, Edible.KillStyle.instakill, kills);
            return false;
        }
        edible.Status.OnIgniteAll(Rng.Range(m_igniteTimeMin, m_igniteTimeMax), kills, m_flames);
        return true;
    }

    void Boast(Vector3 place)
    {
        // The chance is rolled for each hit once the wait is over: one hit at 60 frames a second
        // gives 1.2 successes a second on average, before the wait of 1.5 seconds sets in.
        if (m_locId.Length == 0 || Clock.Time < nextText || !Rng.Chance(ChanceOfText)) return;
        nextText = Clock.Time + SecondsBetweenTexts;
        FloatingText.Danger(Localization.Get(m_locId), place);
    }
}
