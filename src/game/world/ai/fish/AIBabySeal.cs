namespace Brinefang;

/// <summary>A seal pup; it spares sharks that have one of their own.</summary>
public sealed class AIBabySeal : LatchingFish
{
    /// <summary>Hostile to those too.</summary>
    public bool m_ignoreBabySeal;

    protected override SoundPlayer.SoundEffect Cry => SoundPlayer.SoundEffect.sfx_SealCry1;

    protected override void OnStart()
    {
        base.OnStart();
        if (player && player.Gear.hasBabySealPet && !m_ignoreBabySeal) m_playerReaction = PlayerReaction.ignore;
    }
}
