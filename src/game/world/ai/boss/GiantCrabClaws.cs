namespace Brinefang;

/// <summary>What the giant crab does to the shark: its clips tell when a claw strikes.</summary>
public sealed class GiantCrabClaws : Component, IAnimEventReceiver
{
    /// <summary>How fast the shark is thrown off when it bumps into the crab.</summary>
    const float BumpSpeed = 10;

    public float m_attackDamage = 10, m_damagePlayerJoltSpeed = 1;

    /// <summary>The claws, parts of its model by name, and half the size of the boxes that hurt.</summary>
    public string m_boneNameLeftHand = "", m_boneNameRightHand = "";
    public float m_damagePointRadius = 0.5f;

    /// <summary>When one more bite would kill the crab.</summary>
    public float m_damageScaleOnLastHit = 1.5f;

    /// <summary>Seconds for which it lets the shark through after a bump or a hit.</summary>
    public float m_disablePlayerCollisionTime = 0.5f;

    /// <summary>In the attack that goes on.</summary>
    [NotAuthored] public bool m_hitPlayer;

    Transform? m_leftHand, m_rightHand;
    int m_collisionLayerIndex;
    float m_tempDisablePlayerCollisionTime;

    static Player player => GameLogic.ms_player;

    protected override void OnStart()
    {
        m_leftHand = Util.FindSubObjectTransform(this, m_boneNameLeftHand);
        m_rightHand = Util.FindSubObjectTransform(this, m_boneNameRightHand);
        m_collisionLayerIndex = Object.Layer;
        m_damagePointRadius *= Transform.LocalScale.X;
        Spawner.CheckOverrideAttackDamage(Object, ref m_attackDamage);
    }

    internal void Tick()
    {
        if (m_tempDisablePlayerCollisionTime > 0 && Util.SubClamp(ref m_tempDisablePlayerCollisionTime, Clock.Delta, 0)) Object.Layer = m_collisionLayerIndex;
    }

    /// <summary>1 is the right claw.</summary>
    public void OnAnimEvent(AnimControl.AnimEventData animEvent)
    {
        var claw = animEvent.userData == 1 ? m_rightHand : m_leftHand;
        switch (animEvent.animEvent)
        {
            case AnimControl.AnimEvent.damage when claw:
                if (ClawBox.Hits(claw.Position with { Z = Transform.Position.Z }, m_damagePointRadius, player.CachedCollider)) HitPlayer(jolt: true);
                break;
            case AnimControl.AnimEvent.sound:
                Signals.PlayAt(Transform.Position, (SoundPlayer.SoundEffect)(int)animEvent.userData);
                break;
            case AnimControl.AnimEvent.miscFX when claw:
                RaiseDust(claw.Position);
                break;
        }
    }

    /// <summary>From the ground below; nothing where there is none.</summary>
    static void RaiseDust(Vector3 claw)
    {
        var ground = GameLogic.GetGroundHeight(claw, float.PositiveInfinity);
        if (float.IsFinite(ground)) ParticleManager.EmitBatchedParticle(ParticleManager.ID.dustLarge, new Vector3(claw.X, ground, -5));
    }

    internal void HitPlayer(bool jolt)
    {
        var damage = Get<GiantCrabShell>()!.m_downToLastHit ? m_attackDamage * m_damageScaleOnLastHit : m_attackDamage;
        player.Wounds.OnAttackDamage(damage, Object, Player.DamageBlood.small, true);
        if (jolt) Jolt(m_damagePlayerJoltSpeed);
        m_hitPlayer = true;
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_GiantCrabAttackHit);
    }

    internal void Bump() => Jolt(BumpSpeed);

    /// <summary>Away from the crab and from the ground on which it stands.</summary>
    void Jolt(float speed)
    {
        var onCeiling = Get<CrabMovementControl>()!.groundState == CrabMovementControl.GroundState.ceiling;
        var way = new Vector3(player.position.X < Transform.Position.X ? -1 : 1, onCeiling ? -1 : 1, 0);
        player.Steering.ApplyJolt(Maths.Normalized(way) * speed, 1);
        Object.Layer = GameLogic.layerIndexFish;   // the shark passes through it
        m_tempDisablePlayerCollisionTime = m_disablePlayerCollisionTime;
    }
}
