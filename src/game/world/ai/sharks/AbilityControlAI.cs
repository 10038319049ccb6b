using System.Collections;

namespace Brinefang;

/// <summary>Uses the ability of an enemy shark in short bursts, whenever something is before its mouth.</summary>
public sealed class AbilityControlAI : Component
{
    const float FirstDowntime = 4;
    const float SecondsBetweenLooks = 0.5f;
    const int Prey = GameLogic.layerBitsEdible;

    /// <summary>Seconds of a burst, and of the pause after it.</summary>
    public float m_durationSecondsMin = 1, m_durationSecondsMax = 2;
    public float m_cooldownSecondsMin = 8, m_cooldownSecondsMax = 8;
    public AbilityControl? m_ability;

    /// <summary>The sphere in which it looks for something, and how far ahead of it.</summary>
    public float m_targetCheckRadius = 4, m_targetCheckForward = 5;

    readonly List<Collider> found = [];

    protected override void OnEnable() => Run(Cycle(FirstDowntime));

    protected override void OnDisable()
    {
        StopAll();
        SetAbility(false);
    }

    /// <summary>Off now, and for at least so many seconds.</summary>
    public void RestartCycle(float downtime)
    {
        SetAbility(false);
        StopAll();
        Run(Cycle(downtime));
    }

    IEnumerator Cycle(float downtime)
    {
        yield return Wait.Seconds(downtime);
        while (true)
        {
            while (!CheckTargetInFront()) yield return Wait.Seconds(SecondsBetweenLooks);
            SetAbility(true);
            yield return Wait.Seconds(Util.RandRange(m_durationSecondsMin, m_durationSecondsMax));
            SetAbility(false);
            yield return Wait.Seconds(Util.RandRange(m_cooldownSecondsMin, m_cooldownSecondsMax));
        }
    }

    public bool CheckTargetInFront()
    {
        Physics.OverlapSphere(GetSpaceInFrontOfMouth(), m_targetCheckRadius, found, Prey);
        foreach (var collider in found)
            if (collider.Object.Root != Object.Root) return true;
        return false;
    }

    Vector3 GetSpaceInFrontOfMouth() => Transform.Position + Transform.Right * m_targetCheckForward;

    void SetAbility(bool on)
    {
        if (m_ability) m_ability.SetAbility(on);
    }
}
