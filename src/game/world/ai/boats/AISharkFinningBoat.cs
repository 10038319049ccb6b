namespace Brinefang;

/// <summary>Its catch hangs from it, and its men warn each other.</summary>
public sealed class AISharkFinningBoat : AIFishingBoat
{
    const float SwingRange = 5, SwingRate = 100;   // degrees, and degrees a second

    /// <summary>Sharks that sway, children of these names.</summary>
    public string[] m_hangingSharkNames = [];

    public float m_sharkAlarmTimer { get; private set; }
    public bool sharkAlarm => m_sharkAlarmTimer > 0;

    /// <summary>Seconds; never shortens it.</summary>
    public void SetSharkAlarm(float time) => m_sharkAlarmTimer = MathF.Max(m_sharkAlarmTimer, time);

    protected override void OnStart()
    {
        foreach (var name in m_hangingSharkNames)
        {
            if (Object.Find(name) is not { } shark) continue;
            var swinger = shark.Add<SharkSwinger>();
            (swinger.m_rotRange, swinger.m_baseRotRate) = (SwingRange, SwingRate);
        }
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        m_sharkAlarmTimer = MathF.Max(0, m_sharkAlarmTimer - Clock.Delta);
    }
}
