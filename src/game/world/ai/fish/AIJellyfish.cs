namespace Brinefang;

/// <summary>Stings whoever touches it and can't eat it.</summary>
public class AIJellyfish : AIGenericFish
{
    /// <summary>Damage a second, and for how long.</summary>
    public float m_poisonRate = 8, m_poisonTime = 2.5f;
    public Color m_poisonTint = new(0.1f, 1, 0.1f);

    SoundSource m_audioSource = null!;

    protected override void OnCreate() => m_audioSource = Add<SoundSource>();

    public override bool CanBeLured() => false;

    /// <summary>Its edible is switched off for sharks that can't eat it.</summary>
    protected override void OnTriggerStay(Collider other)
    {
        if (!player || player.isDead || other.Object.Root != player.Object) return;
        if (!m_edible || !m_edible.Enabled) DamagePlayer();
    }

    void DamagePlayer()
    {
        if (player.Ailments.OnPoisonTouch(m_poisonRate, m_poisonTime, m_poisonTint, Object) && !m_audioSource.IsPlaying)
            Signals.PlayFrom(m_audioSource, SoundPlayer.SoundEffect.sfx_jelly_poison);
    }
}
