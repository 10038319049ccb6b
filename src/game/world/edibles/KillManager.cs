namespace Brinefang;

/// <summary>Keeps the eat streak of a run, which multiplies all points, and the sunken items that were found.</summary>
public partial class KillManager : Component
{
    public const int m_numCollectables = 15;

    public BonusMultiplierManager m_bonusMultiplierManager = new();
    [NotAuthored] public bool[] m_isCollectableCollected = new bool[m_numCollectables];

    public BonusMultiplierManager TheBonusMultiplierManager => m_bonusMultiplierManager;

    public int GetCurrentPointsMultiplier() => m_bonusMultiplierManager.CurrentPointsMultiplier;
    public void UpdateSunkenItemState(TypeAttributes.TypeID id) { }

    /// <summary>The streak: eats in a row that follow each other quickly.</summary>
    public class BonusMultiplierManager
    {
        public float m_maximumEatIntervalInSeconds = 1.5f;
        public BonusMultiplier[] m_bonusMultipliers = [];

        public int CurrentPointsMultiplier => 1;
        public bool LevelUpFlag { get; set; }

        public void AddEat() { }
        public void Reset() { }

        /// <summary>One step of the streak. Steps stand in rising order of their targets.</summary>
        public class BonusMultiplier
        {
            public int m_targetEatsInARow;
            public int m_pointsMultiplier;
            public string m_reportString = "";
        }
    }
}
