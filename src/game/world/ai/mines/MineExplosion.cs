namespace Brinefang;

/// <summary>A sphere that grows for a moment, hurts what it reaches and then shows what it has killed.</summary>
public abstract partial class MineExplosion : Component
{
    public Edible.DeathCause m_deathCause = Edible.DeathCause.BlownUp;

    public void Configure(bool damagePlayer, bool damageEdibles) { }
    public void ProcessKills() { }
}
