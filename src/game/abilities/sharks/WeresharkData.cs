namespace Brinefang;

/// <summary>One of the wereshark's two bodies, and how it fares in it. `Min` newly hatched or without upgrades, `Max` with all.</summary>
public sealed class WeresharkData
{
    /// <summary>None: the one that it was made with, or the skin that it wears.</summary>
    public Mesh? m_body;

    /// <summary>The size of shark that it counts as.</summary>
    public SharkType m_gameplaySharktype = SharkType.greatWhite;
    public float m_healthMin, m_healthMax;
    public float m_healthDrainPerSecond = 5.25f, m_healtDrainAmp = 0.0016f;

    /// <summary>Seconds that a full bar lasts.</summary>
    public float m_boostTimeMin, m_boostTimeMax;
    public float m_speedMin, m_speedMax;
    public float m_bitePowerMin, m_bitePowerMax;
    public float m_biteRadiusFactor = 1;
    public float m_sizeMetersMin = 6, m_sizeMetersMax = 8.5f;
    public float m_gravityScale = 1;

    /// <summary>It rises with the time of the run.</summary>
    public float HealthDrain => m_healthDrainPerSecond * (GameLogic.GameTime * m_healtDrainAmp + 1);

    public void ChangePlayerValues(Player shark, bool setMaxHealth)
    {
        UpdateStats(shark);
        if (setMaxHealth) shark.healthPower = shark.healthPowerMax;
        App.ms_sharkStats.Current.currentGameplaySharkType = m_gameplaySharktype;
        if (UIHudManager.Instance) UIHudManager.Instance.SetHealthSize(shark.healthPowerMax);
    }

    public void UpdateStats(Player shark)
    {
        var stats = App.ms_sharkStats;
        var (values, record) = (stats.Current, stats.GetStats(SharkType.wereshark));
        var progress = record.m_progress;
        var (growth, levels) = (shark.Growth.growthFactor, (float)record.costPerLevel.Length);

        values.sharkSize = Maths.Lerp(m_sizeMetersMin, m_sizeMetersMax, growth);
        values.sharkScale = values.sharkSize / record.actualModelSizeMetres;
        values.sharkHealth = Maths.Lerp(m_healthMin, m_healthMax, growth);
        values.sharkSpeed = Maths.Lerp(m_speedMin, m_speedMax, progress.speedLevel / levels);
        values.sharkBitePower = Math.Clamp(Maths.Lerp(m_bitePowerMin, m_bitePowerMax, progress.biteLevel / levels), 0, 1);
        values.sharkBoostDrainRate = 1 / Maths.Lerp(m_boostTimeMin, m_boostTimeMax, growth);
        shark.TakeSizeAndStrength(values);
        shark.Bite.biteRadius *= m_biteRadiusFactor;
        shark.Hunger.healthDrainPerSecond = m_healthDrainPerSecond;
        shark.Transform.LocalScale = new(values.sharkScale);
    }
}
