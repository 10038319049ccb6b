/*
 * Counts the shark's rams and breaks the boat at the last one. OnStart finds the crew and the net
 * by name and ties the net to the boat; with a net m_canBeHit starts false, and OnNetDestroyed has
 * it set after a delay. From then on each counted ram locks m_canBeHit, shows the impact and makes
 * the AIFishermanBoss threaten, until LetHit unlocks it again. The last ram calls Break instead
 * and leaves the lock shut.
 */
namespace Brinefang;

/// <summary>
/// A boat that breaks after some rams. As long as it drags its net only that can be hit. A fisherman on it threatens after each
/// ram, and goes overboard with the last one.
/// </summary>
public sealed class EnemyHitsCounter : Component
{
    const float NetSinksFor = 2;   // seconds
    const float Shake = 0.5f;

    /// <summary>The impact is as large as the shark; this is for one that measures the second figure.</summary>
    const float ImpactScale = 9, SharkHeight = 3.12f;

    public int m_hitsToDo = 5;

    /// <summary>Seconds until another ram can count.</summary>
    public float m_waitToNextHit = 5;
    public ParticleSystem? m_impactParticle;

    /// <summary>A corpse.</summary>
    public SceneObject? m_boatWreck;
    public UIHudHealthBar? m_healthBar;

    SceneObject? m_net, m_fisherman, m_harpoonMan;
    AIFishermanBoss? m_boss;
    Transform? m_ropeJoint;
    DistanceJoint? m_netJoint;
    LineRenderer? m_rope;
    int m_hitsDone;
    bool m_canBeHit;

    static Player Shark => GameLogic.ms_player;

    protected override void OnStart()
    {
        (m_net, m_fisherman, m_harpoonMan) = (Object.Find("Net"), Object.Find("Fisherman"), Object.Find("HarpoonMan"));
        m_boss = m_fisherman ? m_fisherman.Get<AIFishermanBoss>() : null;
        m_canBeHit = !m_net;
        ShowHits();
        if (m_healthBar) m_healthBar.Object.SetActive(m_canBeHit);
        // A capsule 1.56 high gives a scale of 4.5, half of ImpactScale. Without a capsule the
        // effect keeps the scale it has.
        if (m_impactParticle && Shark && Shark.CachedCollider is CapsuleCollider body)
            m_impactParticle.Transform.LocalScale = new Vector3(ImpactScale * body.Height / SharkHeight);
        TieNet();
    }

    void TieNet()
    {
        m_ropeJoint = Util.FindSubObjectTransform(this, "RopeJoint");
        // If a piece is missing, m_netJoint and m_rope stay null and OnUpdate draws no rope.
        if (!m_ropeJoint || !m_net || m_net.GetInChildren<DistanceJoint>() is not { } joint) return;
        m_netJoint = joint;
        joint.Other = Get<Body>();
        // Given in the boat's own space, so the point of attachment moves and turns with the boat.
        joint.OtherAnchor = Transform.PointToLocal(m_ropeJoint.Position);
        m_rope = m_ropeJoint.Object.Get<LineRenderer>();
    }

    protected override void OnUpdate()
    {
        if (!m_rope || !m_netJoint) return;
        // m_ropeJoint can't be null here, since m_rope is only ever taken from its object.
        m_rope.Set(0, m_ropeJoint!.Position);
        m_rope.Set(1, m_netJoint.Start);
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (!m_canBeHit || Shark.Bumps.FindRam(contact) is not { } impact) return;
        // Locked at once, so further contacts of the same ram don't count.
        m_canBeHit = false;
        m_hitsDone++;
        ShowHits();
        ShowImpact(impact);
        // With five to do, the first four rams bring a threat and the fifth breaks the boat.
        if (m_hitsDone >= m_hitsToDo)
        {
            Break();
            return;
        }
        Threaten();
        Delay(m_waitToNextHit, LetHit);
    }

    void ShowHits()
    {
        if (m_healthBar) m_healthBar.SetHealth(m_hitsDone, m_hitsToDo);
    }

    void ShowImpact(Vector3 impact)
    {
        if (m_impactParticle)
        {
            m_impactParticle.Transform.Position = impact;
            m_impactParticle.Play();
        }
        Signals.PlayAt(impact, SoundPlayer.SoundEffect.sfx_CageImpactHard);
        GameLogic.ms_gameCamera.ApplyCameraShake(Shake);
    }

    void LetHit() => m_canBeHit = true;

    void Threaten()
    {
        if (m_boss) m_boss.SetStateThreat();
    }

    /// <summary>For the rest of the run.</summary>
    void Break()
    {
        // He is freed before the boat is killed, so that he doesn't go with it as its child. His
        // collider is switched on only below, when the boat has been dealt with.
        if (m_fisherman) m_fisherman.SetParent(null);
        App.ms_spawnerManager.KillObject(m_harpoonMan, onlyCulled: false);
        App.ms_spawnerManager.KillObjectAndDeactivateSpawner(Object, onlyCulled: false);
        if (m_fisherman && m_fisherman.Get<Collider>() is { } collider) collider.Enabled = true;
        if (m_boss) m_boss.Eject();
        if (m_boatWreck && m_boatWreck.Instantiate(position: Transform.Position, rotation: Transform.Rotation).Get<Corpse>() is { } wreck)
            wreck.Init(Transform, new EdibleBase.MouthHold(), 1, useSwallowShader: false, noBlood: false);
        ParticleManager.EmitBatchedParticle(ParticleManager.ID.mineExplosion, Transform.Position);
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_EatBoat);
    }

    // What its net tells it

    public void OnNetHit() => Threaten();

    public void OnNetDestroyed()
    {
        // With the default wait the net and its rope vanish after 2 seconds, and the boat can be
        // rammed after 5.
        Delay(NetSinksFor, DropNet);
        Delay(m_waitToNextHit, LetHit);
        Threaten();
    }

    void DropNet()
    {
        Destroy(m_net);
        if (m_rope) Destroy(m_rope.Object);
    }

    public void ActivateHealthBar()
    {
        if (m_healthBar) m_healthBar.Object.SetActive(true);
    }
}
