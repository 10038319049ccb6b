namespace Brinefang;

/// <summary>Makes the members of a school.</summary>
public partial class ShoalSpawner : Spawner
{
    public Shoal? m_shoal;
}
