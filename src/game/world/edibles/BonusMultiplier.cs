namespace Brinefang;

/// <summary>The two bonuses at the end of a run: for surviving, and for the kinds of bonus objects eaten.</summary>
public partial class BonusMultiplier
{
    static readonly PerSession<BonusMultiplier> instance = new(() => new());

    readonly HashSet<TypeAttributes.TypeID> collectedBonusObjects = [];

    public static BonusMultiplier Instance => instance.Value;
    public int AmountCollected => collectedBonusObjects.Count;

    public void Reset() => collectedBonusObjects.Clear();
    public void IncreaseTimesEaten(TypeAttributes.TypeID eaten, string? objectName) { }
    public int GetBonusObjectPoints() => 0;
    public int GetSurvivalBonus(float time) => 0;
}
