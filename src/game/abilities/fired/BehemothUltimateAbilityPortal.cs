/*
 * Runs a portal that opens where the shark is, pulls prey into the depth and kills it there.
 * FiredPower calls Begin once and GoOn in each running frame; GoOn scales the portal by Age and
 * moves m_state from Open through Loop to Close. During Loop, Capture hands new prey to a
 * SpiralMovement and lists it in m_fishes, and Swallow kills what has come near the portal's
 * depth. End empties that list when the run finishes or is turned off.
 */
namespace Brinefang;

/// <summary>Opens behind the play plane, draws in what it sees, and swallows it.</summary>
public sealed class BehemothUltimateAbilityPortal : FiredPower
{
    public enum EState { None, Open, Loop, Close }

    const int Caught = 0x4D200;
    const float SwallowDepth = 0.25f;
    const int MostAtOnce = 6;   // in one frame: a whole shoal would make it a slow one

    /// <summary>The portal itself; it stays where it opened.</summary>
    public SceneObject m_portal = null!;
    public ParticleSystem? m_portalVFX_Open, m_portalVFX_Close;
    public SoundSource? m_portalLoopSfx;

    /// <summary>Behind the play plane.</summary>
    public float m_ZDepth = 2;

    /// <summary>Seconds until it draws things in, for which it does, and until it has closed.</summary>
    public float m_openSeconds = 0.4f, m_effectDuration = 5, m_closeSeconds = 0.4f;
    public float m_vortexDistance = 20;

    readonly List<Collider> found = [];
    readonly List<SceneObject> m_fishes = [];
    Vector3 size;

    public EState m_state { get; private set; }

    protected override void OnStart()
    {
        size = m_portal.Transform.LocalScale;
        m_portal.SetParent(null);
        m_portal.SetActive(false);
    }

    protected override void OnDestroy()
    {
        // OnStart took the portal out of this object's hierarchy, so it wouldn't go along by
        // itself.
        if (m_portal) Destroy(m_portal);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (m_portalLoopSfx) Signals.KeepToRun(m_portalLoopSfx);
    }

    protected override void Begin()
    {
        PowerTexts.Show("IG_TEXTPULSE_BEHEMOTH_OTHERWORLDPORTAL", 0.75f);
        m_state = EState.Open;
        m_portal.Transform.SetPose(Shark.position with { Z = m_ZDepth }, Quaternion.Identity);
        // Shrunk before it is activated, or it would first appear at the scale that it last had.
        Open(0);
        m_portal.SetActive(true);
        if (m_portalVFX_Open) m_portalVFX_Open.Play();
        Signals.PlayAt(m_portal.Transform.Position, SoundPlayer.SoundEffect.sfx_behemoth_open_portal);
    }

    void Open(float share) => m_portal.Transform.LocalScale = size * MathF.Max(share, 0.01f);

    protected override void GoOn()
    {
        var left = m_openSeconds + m_effectDuration + m_closeSeconds - Age;
        // With 0.4, 5 and 0.4 seconds the run lasts 5.8: at 0.2 the share is 0.5, from 0.4 to 5.4
        // it is 1, and at 5.6 it is 0.5 again.
        Open(MathF.Min(MathF.Min(Age / m_openSeconds, left / m_closeSeconds), 1));
        if (m_state == EState.Open && Age >= m_openSeconds) m_state = EState.Loop;
        if (m_state == EState.Loop)
        {
            Capture();
            Swallow();
            if (left <= m_closeSeconds) Close();
        }
        if (left <= 0) Finish();
    }

    void Capture()
    {
        var centre = m_portal.Transform.Position;
        Physics.OverlapSphere(centre, m_vortexDistance, found, Caught);
        var most = m_fishes.Count + MostAtOnce;
        foreach (var collider in found)
        {
            if (m_fishes.Count >= most) return;
            var prey = Util.GetRootPrefab(collider.Transform).Object;
            // Prey with several colliders can turn up more than once in a search, hence the look
            // into m_fishes.
            if (prey.Tag == "Fisherman" || m_fishes.Contains(prey) || prey.Get<Body>() is not { } body || !CanDie(prey)) continue;
            if (!Physics.Sees(centre, prey.Transform.Position, GameLogic.layerBitDefault)) continue;
            Take(prey, body, collider);
        }
    }

    /// <summary>A burning one only stands still.</summary>
    void Take(SceneObject prey, Body body, Collider collider)
    {
        // Without the lock on Z the prey can leave the play plane, and as a kinematic body it
        // isn't pushed about by forces on its way.
        body.Locked &= ~Axes.Z;
        body.Kinematic = true;
        if (prey.GetInParents<AI>() is { } mind) mind.Enabled = false;
        // It isn't listed, so it doesn't count toward the limit, and later searches can come upon
        // it again.
        if (prey.Get<Edible>() is { Status.IsBurning: true }) return;
        collider.Enabled = false;
        prey.Add<SpiralMovement>().Setup(m_portal.Transform.Position, m_effectDuration, m_vortexDistance);
        m_fishes.Add(prey);
    }

    void Swallow()
    {
        // Backwards, since RemoveAt moves the later entries down.
        for (var i = m_fishes.Count - 1; i >= 0; i--)
        {
            var prey = m_fishes[i];
            // With the portal at 2, prey is swallowed once its Z passes 1.75. Prey destroyed by
            // something else just leaves the list.
            if (prey && m_ZDepth - prey.Transform.Position.Z >= SwallowDepth) continue;
            m_fishes.RemoveAt(i);
            if (prey) DoDead(prey);
        }
    }

    /// <summary>Giant crabs and the boss boat don't: they would circle without end.</summary>
    static bool CanDie(SceneObject prey) =>
        prey.Get<SharkCage>() || prey.GetInParents<AICollisionBasedEntity>() || prey.Get<Edible>() || prey.Get<AISub>();

    /// <summary>
    /// Handles the same four components as CanDie; a kind added only there would be caught but not
    /// killed. For prey with more than one of them, the order decides.
    /// </summary>
    static void DoDead(SceneObject prey)
    {
        if (prey.Get<SharkCage>() is { } cage) cage.RequestExplode(dueToEating: false);
        else if (prey.GetInParents<AICollisionBasedEntity>() is { } entity) entity.Destroy(Shark.eater);
        else if (prey.Get<Edible>() is { } edible)
        {
            edible.CauseOfDeath = Edible.DeathCause.BehemothPortal;
            edible.KillForPlayer(Edible.KillStyle.instakill, showAt: edible.position);
        }
        else if (prey.Get<AISub>() is { } submarine) submarine.OnSelfDestruct(new KillAccumulator(prey.Transform.Position, 0, isBite: false));
    }

    void Close()
    {
        m_state = EState.Close;
        if (m_portalVFX_Close) m_portalVFX_Close.Play();
        Signals.PlayAt(m_portal.Transform.Position, SoundPlayer.SoundEffect.sfx_behemoth_gobble_portal);
    }

    /// <summary>What is still on its way goes with it.</summary>
    protected override void End()
    {
        m_state = EState.None;
        m_portal.SetActive(false);
        // Swallow runs only during Loop, so prey still circling when the portal began to close is
        // left for this.
        foreach (var prey in m_fishes)
            if (prey) DoDead(prey);
        m_fishes.Clear();
    }
}
