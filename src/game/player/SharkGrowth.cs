namespace Brinefang;

/// <summary>Growing up.</summary>
public sealed class SharkGrowth(Player shark)
{
    ParticleSystem? m_LevelUpParticles;
    bool m_growthChanged;

    /// <summary>Size and strength are new. Only novelty sharks grow within a run.</summary>
    public event Action? Grew;

    public event Action<int>? LevelUp;

    /// <summary>A fraction: 0.1 grows by a tenth more.</summary>
    public float GrowthMultiplier => GameLogic.m_accessoryEffects.m_growthMultiplier;

    /// <summary>0 newly hatched to 1 full-grown.</summary>
    public float growthFactor
    {
        get;
        set
        {
            m_growthChanged |= value != field;
            field = value;
            if (UIHudManager.Instance) UIHudManager.Instance.SetGrowth(value);
        }
    }

    internal void FindEffect()
    {
        m_LevelUpParticles = Util.FindSubObject<ParticleSystem>(shark.Object, "shark-levelup");
        if (m_LevelUpParticles) m_LevelUpParticles.Stop();
    }

    /// <summary>A novelty shark changes its size and strength while it grows; its health stays what it was.</summary>
    internal void Tick()
    {
        if (!m_growthChanged || !SharkStats.IsNoveltyShark(shark.SharkType)) return;
        m_growthChanged = false;
        var stats = App.ms_sharkStats;
        stats.Current.RefreshCurrentNoveltySharkStatsFromGrowth(growthFactor);
        shark.TakeSizeAndStrength(stats.Current);
        shark.Transform.LocalScale = new(stats.Current.sharkScale);
        Grew?.Invoke();
        if (UIHudManager.Instance) UIHudManager.Instance.SetHealthSize(shark.healthPowerMax);
    }

    /// <summary>The HUD has counted one more level.</summary>
    public void OnLevelUp(int level)
    {
        if (m_LevelUpParticles)
        {
            m_LevelUpParticles.Transform.LocalRotation = Maths.FromEuler(270, 0, 0);
            m_LevelUpParticles.Play();
        }
        shark.healthPower = shark.healthPowerMax;
        shark.Boost.boostPower = Boost.m_boostPowerMax;
        Counters.Total(Counters.ETotal.GamesSinceLastLevelUp) = 0;
        if (SharkStats.IsBasicShark(shark.SharkType)) VelkAnalytics.ReportSharkLevelUp(level);
        Signals.PlayFrom(Signals.JingleSource, SoundPlayer.SoundEffect.sfx_level_up);
        MissionEventManager.FireReachSharkLevelEvent(level);
        LevelUp?.Invoke(level);
    }
}
