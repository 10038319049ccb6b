/*
 * KillNews reports kills here: AddEat counts them for the streak, and UpdateSunkenItemState marks
 * the sunken items. OnUpdate lets the nested BonusMultiplierManager time out the streak or raise
 * its multiplier, then shows the result on the HUD. Code that awards points asks
 * GetCurrentPointsMultiplier, which also takes the gold rush into account.
 */
namespace Brinefang;

/// <summary>Keeps the eat streak of a run, which multiplies all points, and the sunken items that were found.</summary>
public class KillManager : Component
{
    public const int m_numCollectables = 15;

    public BonusMultiplierManager m_bonusMultiplierManager = new();
    /// <summary>
    /// Indexed by the id's distance from collectableItem1, so m_numCollectables has to cover the
    /// whole range that IsCollectable accepts.
    /// </summary>
    [NotAuthored] public bool[] m_isCollectableCollected = new bool[m_numCollectables];

    (int Multiplier, string Text) shown = (1, "");

    public BonusMultiplierManager TheBonusMultiplierManager => m_bonusMultiplierManager;

    /// <summary>What all points are multiplied by now.</summary>
    public int GetCurrentPointsMultiplier()
    {
        var player = GameLogic.ms_player;
        var streak = m_bonusMultiplierManager.CurrentPointsMultiplier;
        // The two factors multiply: a streak of 4 with a gold rush multiplier of 3 would give 12.
        // Without a player only the streak counts.
        return player && player.GoldRush.IsGoldRush ? streak * App.ms_sharkStats.GetStats(player.SharkType).goldRushPointsMultiplier : streak;
    }

    public void UpdateSunkenItemState(TypeAttributes.TypeID id)
    {
        // Called for every edible that is paid, so other kinds have to be turned away before the
        // subtraction below gives an index outside the array.
        if (!TypeAttributes.IsCollectable((int)id)) return;
        m_isCollectableCollected[id - TypeAttributes.TypeID.collectableItem1] = true;
        var collected = ++GameLogic.ms_player.Rewards.numItemsCollectedThisSession;
        // The stat holds the best session so far and is only written when this one beats it.
        if (collected > App.ms_GameStats.GetStat(GameStats.StatsType.mostItems)) App.ms_GameStats.SetStat(GameStats.StatsType.mostItems, collected);
    }

    /// <summary>One of the things that lie in the sea once.</summary>
    public bool HasFound(TypeAttributes.TypeID id) => m_isCollectableCollected[id - TypeAttributes.TypeID.collectableItem1];

    protected override void OnUpdate()
    {
        if (App.paused) return;
        m_bonusMultiplierManager.Update();
        ShowMultiplier(GetCurrentPointsMultiplier());
        m_bonusMultiplierManager.LevelUpFlag = false;
    }

    void ShowMultiplier(int multiplier)
    {
        if (multiplier <= 1) return;
        // The text is sent every frame but only built anew when the number changes.
        if (shown.Multiplier != multiplier) shown = (multiplier, $"X{multiplier}");
        Signals.Show(shown.Text, Signals.Tone.multiplier, ScreenMessage.EPresetStyle.Multiplier);
    }

    /// <summary>The streak: eats in a row that follow each other quickly. A gap or a wound ends it.</summary>
    public class BonusMultiplierManager
    {
        public float m_maximumEatIntervalInSeconds = 1.5f;

        /// <summary>In rising order of their targets.</summary>
        public BonusMultiplier[] m_bonusMultipliers = [];

        int m_currentEatAccumulator;
        float m_timeSinceLastEatInSeconds;

        public int CurrentPointsMultiplier { get; private set; } = 1;

        /// <summary>A new step was reached in this frame.</summary>
        public bool LevelUpFlag { get; set; }

        /// <summary>
        /// Only counts. The multiplier follows in the next Update, so several kills within one
        /// frame are all paid at the old one.
        /// </summary>
        public void AddEat()
        {
            m_currentEatAccumulator++;
            m_timeSinceLastEatInSeconds = 0;
        }

        public void Reset()
        {
            m_currentEatAccumulator = 0;
            m_timeSinceLastEatInSeconds = 0;
            CurrentPointsMultiplier = 1;
        }

        internal void Update()
        {
            if (m_currentEatAccumulator == 0) return;
            m_timeSinceLastEatInSeconds += Clock.Delta;
            // Each eat sets the clock back to zero, so with 1.5 seconds allowed, eats at 0, 1.4
            // and 2.8 seconds are one streak. The multiplier only rises until Reset, so a step is
            // announced once per streak.
            if (m_timeSinceLastEatInSeconds > m_maximumEatIntervalInSeconds) Reset();
            else if (ReachedStep() is { } step && step.m_pointsMultiplier > CurrentPointsMultiplier) LevelUp(step);
        }

        /// <summary>
        /// The last step whose target is met wins, which is why the list must be in rising order.
        /// With targets of 5, 10 and 20, 12 eats give the second step; fewer than 5 give null.
        /// </summary>
        BonusMultiplier? ReachedStep()
        {
            BonusMultiplier? reached = null;
            foreach (var step in m_bonusMultipliers)
                if (step.m_targetEatsInARow <= m_currentEatAccumulator) reached = step;
            return reached;
        }

        void LevelUp(BonusMultiplier step)
        {
            LevelUpFlag = true;
            CurrentPointsMultiplier = step.m_pointsMultiplier;
            Signals.Show(Localization.Get(step.m_reportString), Signals.Tone.multiplier, ScreenMessage.EPresetStyle.BigInfo);
            var sound = step.m_pointsMultiplier switch
            {
                2 => SoundPlayer.SoundEffect.sfx_Multiplier_x2,
                4 => SoundPlayer.SoundEffect.sfx_Multiplier_x4,
                6 => SoundPlayer.SoundEffect.sfx_Multiplier_x6,
                8 => SoundPlayer.SoundEffect.sfx_Multiplier_x8,
                _ => SoundPlayer.SoundEffect.sfx_Illegal,
            };
            if (GameLogic.ms_player) Signals.PlayAt(GameLogic.ms_player.position, sound);
        }

        /// <summary>One step of the streak.</summary>
        public class BonusMultiplier
        {
            public int m_targetEatsInARow;
            public int m_pointsMultiplier;
            public string m_reportString = "";
        }
    }
}
