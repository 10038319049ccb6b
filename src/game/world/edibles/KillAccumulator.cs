namespace Brinefang;

/// <summary>Collects what one bite, shot or explosion killed, and presents it all at once.</summary>
public partial class KillAccumulator(Vector3 damageSourcePosition, float processTime, bool isBite)
{
    readonly float m_processTime = processTime;
    readonly bool m_isBite = isBite;
    int m_biteKills;

    public Vector3 DamageSourcePosition { get; private set; } = damageSourcePosition;
    public float TimeUntilProcessed => m_processTime - Clock.Time;

    public void ResetKills() => m_biteKills = 0;
    public void UpdateBiteKills(Edible edible, bool incrementEat) { }

    /// <summary>True when anything was killed since the last time.</summary>
    public bool ProcessKills(bool showObjectStrings) => m_isBite && m_biteKills > 0;

    /// <summary>Books and presents the kill of something that is no edible. The caller pays.</summary>
    public void ProcessNonEdibleKill(SceneObject killed, int pointsForKilling) { }
    public void PlayKillSounds(TypeAttributes attrib) { }
    public bool ShowWolfMessage() => false;
}
