namespace Brinefang;

// Conditions on the run as it is now

/// <summary>A height that texts may name in place of the quantity.</summary>
public abstract class HeightCriteria : Criteria
{
    public float m_targetHeight = 10;
    public bool m_mustBeAbove = true;
    public bool m_formatHasRequiredHeight = true;

    protected bool IsOnRightSide(float height) => height >= m_targetHeight == m_mustBeAbove && Shark is { } shark && !shark.Steering.isFallingFromSky;

    public override string FormatRequiredEventQuantity(int required) =>
        m_formatHasRequiredHeight ? Texts.Number(m_targetHeight) : base.FormatRequiredEventQuantity(required);

    protected override string Detail => $"{(m_mustBeAbove ? "Above" : "Below")} {m_targetHeight}";
}

/// <summary>Travels at a height.</summary>
public sealed class MustHaveHeight : HeightCriteria
{
    public override bool Meets(MissionEventBase eb) => eb is TravelMissionEvent travel && IsOnRightSide(travel.CurrentPosition.Y);
}

/// <summary>Is at a height, whatever it does there.</summary>
public sealed class MustHaveDepth : HeightCriteria
{
    public override bool Meets(MissionEventBase eb) => Shark is { } shark && IsOnRightSide(shark.position.Y);
}

public sealed class MustBeAboveWater : Criteria
{
    public override bool Meets(MissionEventBase eb) => Shark is { } shark && shark.position.Y > GameLogic.WaterHeight;
}

public sealed class MustBeBeached : Criteria
{
    public override bool Meets(MissionEventBase eb) => Shark is { } shark && shark.Shore.isBeached;
}

public sealed class MustBeBoosting : Criteria
{
    public override bool Meets(MissionEventBase eb) => Shark is { } shark && shark.Boost.isBoosting;
}

public sealed class MustBeInGoldRush : Criteria
{
    public override bool Meets(MissionEventBase eb) => Shark is { } shark && shark.GoldRush.IsGoldRush;
}

public sealed class MustBeWolf : Criteria
{
    public override bool Meets(MissionEventBase eb) => Shark is { IsWolf: true };
}

public sealed class MustBeHyperSpace : Criteria
{
    public override bool Meets(MissionEventBase eb) => AreaTransitionManager.InHyperspace;
}

public sealed class MustHaveHealth : Criteria
{
    /// <summary>Of the full health in percent, or as it is.</summary>
    public float m_requiredHealth = 10;
    public bool m_isPercentage, m_hasToBeLess;

    public override bool Meets(MissionEventBase eb)
    {
        if (Shark is not { } shark) return false;
        var required = m_isPercentage ? shark.healthPowerMax * m_requiredHealth / 100 : m_requiredHealth;
        return m_hasToBeLess ? shark.healthPower <= required : shark.healthPower >= required;
    }

    protected override string Detail => $"{m_requiredHealth}";
}

public sealed class MustHaveScore : Criteria
{
    public float m_requiredScore = 100;
    public bool m_mustBeAboveRequiredScore = true;

    public override bool Meets(MissionEventBase eb) => GameLogic.playerScore >= m_requiredScore == m_mustBeAboveRequiredScore;
    protected override string Detail => $"{m_requiredScore}";
}

public sealed class MustHaveMultiplier : Criteria
{
    public float m_requiredMultiplier = 8;

    public override bool Meets(MissionEventBase eb) => App.ms_killManager && App.ms_killManager.GetCurrentPointsMultiplier() == m_requiredMultiplier;
    protected override string Detail => $"{m_requiredMultiplier}";
}

public sealed class MustHaveBeenPlayingForSeconds : Criteria
{
    public float m_seconds;

    public override bool Meets(MissionEventBase eb) => GameLogic.GameTime > m_seconds;
    protected override string Detail => $"{m_seconds}";
}

public sealed class MustHaveItemEquipped : Criteria
{
    public string m_requiredEquippedItemName = "";

    public override bool Meets(MissionEventBase eb) => King._Instance._InventoryManager.IsEquipped(m_requiredEquippedItemName);
    protected override string Detail => m_requiredEquippedItemName;
}
