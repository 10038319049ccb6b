namespace Brinefang;

/// <summary>How a hat shoots. Larger sharks wear better ones.</summary>
public sealed class ShotStats
{
    /// <summary>The first shark that it is for.</summary>
    public SharkType m_from = SharkType.reef;
    public float m_boltBaseSpeed = 20;
    public int m_burstSize = 3;

    /// <summary>Shots a second within a burst, and seconds between bursts.</summary>
    public float m_burstRateOfFire = 10, m_burstDelay = 1;
    public float m_stunTime = 3;

    /// <summary>The last one that fits; sharks beyond the megalodon shoot as that one does.</summary>
    public static ShotStats For(ShotStats[] all)
    {
        var shark = App.ms_sharkStats.Current.currentGameplaySharkType;
        return Array.FindLast(all, one => shark >= one.m_from) ?? all[0];
    }
}

/// <summary>When the next shot of a burst is due.</summary>
public sealed class Burst(ShotStats stats)
{
    float time;
    int done;

    public bool IsDue()
    {
        time -= Clock.Delta;
        return time <= 0;
    }

    public void Wait() => time = 1 / stats.m_burstRateOfFire;

    /// <summary>True after the last one.</summary>
    public bool Shot()
    {
        Wait();
        if (++done < stats.m_burstSize) return false;
        (time, done) = (stats.m_burstDelay, 0);
        return true;
    }
}
