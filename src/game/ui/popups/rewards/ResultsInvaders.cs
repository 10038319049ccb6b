namespace Brinefang;

/// <summary>The invaders that fell in a run: how many, and the three that fell most often. Without any it is not there.</summary>
public sealed class ResultsInvaders : Component
{
    public RichLabel m_superSharksKilled = null!;
    public ResultsSuperSharksView[] m_superSharsView = [];

    /// <summary>For one, two, three... invaders; the last one stands for all above, too.</summary>
    public SceneObject[] m_superSharksMultiKills = [];

    public void Setup()
    {
        var invaders = SharkInvadersManager.Instance;
        var best = invaders.GetTop3();
        Object.SetActive(best.Count > 0);
        var killed = invaders.mInvadersKilledInCurrentRun;
        m_superSharksKilled.Text = $"{killed}";
        for (var i = 0; i < m_superSharksMultiKills.Length; i++)
            m_superSharksMultiKills[i].SetActive(killed > 0 && i == Math.Min(killed, m_superSharksMultiKills.Length) - 1);
        for (var i = 0; i < m_superSharsView.Length; i++)
        {
            m_superSharsView[i].Object.SetActive(i < best.Count);
            if (i < best.Count) m_superSharsView[i].Setup(best[i]);
        }
    }
}

/// <summary>One invader: its picture, its name and how often it fell.</summary>
public sealed class ResultsSuperSharksView : Component
{
    public Image m_avatarSprite = null!;
    public RichLabel m_name = null!, m_kills = null!;

    public void Setup(SharkInvadersManager.Invader invader) =>
        Setup(Atlas.GetSuperSharkAvatar(invader.mDef.avatar), invader.mDef.GetName(), $"x{invader.mLastRunKills}");

    public void Setup(Sprite face, string name, string kills) => (m_avatarSprite.Sprite, m_name.Text, m_kills.Text) = (face, name, kills);
}
