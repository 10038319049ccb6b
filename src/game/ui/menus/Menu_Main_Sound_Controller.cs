namespace Brinefang;

/// <summary>Keeps the music of the menus going, whatever interrupted it, unless the player wants silence or hears their own.</summary>
public sealed class Menu_Main_Sound_Controller : Component
{
    public SoundSource m_audioSource = null!;

    static bool m_isMuted => King._Instance._SoundPlayer.IsSoundMuted || VelkNativeBinding.IsIPodMusicPlaying();

    protected override void OnUpdate()
    {
        if (m_isMuted) return;
        if (!m_audioSource.IsPlaying) m_audioSource.Play();
    }
}
