namespace Brinefang;

/// <summary>The two bonuses at the end of a run: for surviving, and for the kinds of bonus objects eaten.</summary>
public partial class BonusMultiplier
{
    readonly HashSet<TypeAttributes.TypeID> collectedBonusObjects = [];

    [PerSession] public static partial BonusMultiplier Instance { get; }

    /// <summary>Points for one kind, for two, and so on.</summary>
    static ReadOnlySpan<int> BonusObjectMultiplier =>
        [25, 50, 100, 175, 275, 400, 550, 725, 925, 1150, 1400, 1675, 1975, 2300, 2650];

    public int AmountCollected => collectedBonusObjects.Count;

    public void Reset() => collectedBonusObjects.Clear();

    public void IncreaseTimesEaten(TypeAttributes.TypeID eaten, string? objectName)
    {
        if (collectedBonusObjects.Add(eaten)) VelkAnalytics.ReportFoundObject(objectName ?? eaten.ToString());
    }

    public int GetBonusObjectPoints() =>
        AmountCollected == 0 ? 0 : BonusObjectMultiplier[Math.Min(AmountCollected, BonusObjectMultiplier.Length) - 1];

    /// <summary>
    /// The first minute gives 6 points, the second 12, up to 60 for the tenth and each one after it. The running minute
    /// gives its share.
    /// </summary>
    public int GetSurvivalBonus(float time)
    {
        var seconds = Math.Round(time, 3);   // frames don't add up to whole seconds exactly
        var minutes = Math.Floor(seconds / 60);
        var rest = seconds - minutes * 60;
        var bonus = minutes < 10
            ? 3 * minutes * (minutes + 1) + (minutes + 1) * rest / 10
            : 330 + 60 * (minutes - 10) + rest;
        return (int)(bonus * GameLogic.m_accessoryEffects.m_survivalBonus);
    }
}
