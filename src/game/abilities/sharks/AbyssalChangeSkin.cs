namespace Brinefang;

/// <summary>In the abyss the shark glows in other colours, and others of its kind follow it.</summary>
public sealed class AbyssalChangeSkin : SharkPart
{
    public ChangeSkin m_changeSkin = null!;
    public EnemyRecruitment m_recruitment = null!;

    /// <summary>Its height.</summary>
    public float m_abyssStartDepth = -150;

    bool m_isInAbyss;

    protected override void OnStart() => m_recruitment.Object.SetActive(false);

    protected override void OnUpdate()
    {
        if (App.paused || !m_changeSkin.BlendTextureFinished() || Transform.Position.Y <= m_abyssStartDepth == m_isInAbyss) return;
        m_isInAbyss = !m_isInAbyss;
        m_changeSkin.StartBlendTextures(inverse: !m_isInAbyss);
        m_recruitment.Object.SetActive(m_isInAbyss);
    }
}
