namespace Brinefang;

/// <summary>A monster of garbage: nobody can bite it, but each ram tears a part of it away.</summary>
public sealed class AITrashBoss : AIGenericFish
{
    public int m_hitsToKillIt = 5;

    /// <summary>Its size after the last ram but one comes near this share.</summary>
    public float m_minScaleMultiplier = 0.3f;

    /// <summary>Seconds until another ram can count, and for which it shrinks.</summary>
    public float m_hitWaitTimer = 0.5f, m_totalScaleTime = 0.2f;

    /// <summary>The shark has to come with its head ahead: cosine of 45 degrees.</summary>
    const float m_angleFacing = 0.70710677f;

    int mInitialHits;
    Vector3 mInitialScale;
    float m_currentHitWait;

    protected override void OnStart()
    {
        base.OnStart();
        (mInitialHits, mInitialScale) = (m_hitsToKillIt, Transform.LocalScale);
    }

    public override bool CanBeBitten() => false;
    public override bool CanBeLured() => false;

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (!App.paused) m_currentHitWait = MathF.Max(m_currentHitWait - Clock.Delta, 0);
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (m_currentHitWait > 0 || m_hitsToKillIt <= 0 || !player || contact.OtherObject.Root != player.Object) return;
        if (!VelkUtilities.isFacing(player.Transform, Transform, m_angleFacing)) return;
        if (player.Boost.isBoosting) TakeRam();
        else Signals.Show(Localization.Get("IG_TEXTPULSE_GGJBOSS_BOOST"));
    }

    void TakeRam()
    {
        player.Steering.ApplyJolt(-player.Transform.Right, 1);
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_metal);
        m_hitsToKillIt--;
        if (m_hitsToKillIt == 0)
        {
            var kills = new KillAccumulator(Transform.Position, 0, isBite: true);
            m_edible!.OnBitten(player.eater, Edible.KillStyle.instagibs, kills);
            kills.ProcessKills(showObjectStrings: true);
            return;
        }
        m_currentHitWait = m_hitWaitTimer;
        Get<AnimControl>()!.PlayHitReact(1);
        var from = Transform.LocalScale;
        var to = mInitialScale * Maths.Lerp(m_minScaleMultiplier, 1, (float)m_hitsToKillIt / mInitialHits);
        Tween.Between(this, 0, 1, m_totalScaleTime, done => Transform.LocalScale = Vector3.Lerp(from, to, done));
    }
}
