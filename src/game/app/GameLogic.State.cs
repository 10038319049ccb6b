namespace Brinefang;

public partial class GameLogic
{
    /// <summary>There is one run at a time, and everything reads and writes its numbers by these names.</summary>
    sealed class RunState
    {
        public bool IsGameOver;
        public Player player = null!;
        public BabyShark[]? babySharks;
        public GameCamera gameCamera = null!;
        public float GameTime, distSwam, distTravelled;
        public int distSwamRounded, distTravelledRounded;
        public Dictionary<AreaTransitionManager.Area, float> areaGameTimes = [];
        public int numEats, score, standardCurrency, premiumCurrency;
        public bool isSessionCurrencyValid;
        public float startGrowth;
        public int startScore, startSurvivalTime;
        public bool extraGore;
        public int saveMes, saveMesWithGems, saveMesWithVideoAds, saveMesWithFreeContinue;
        public bool gotFootballGem;
        public int survivalBonus, bonusObjBonus, accessoryBonus;
        public float WaterHeight;
        public bool WaterUp = true;
        public bool isInSlowMotion;
        public readonly Accessory.GameplayEffects accessoryEffects = new() { m_pointsMultiplier = 1, m_gold = 1, m_survivalBonus = 1 };

        /// <summary>The travelled distance goes on from run to run; only its gains count.</summary>
        public void StartAfresh(GameStats lifetime)
        {
            GameTime = distSwam = 0;
            distSwamRounded = numEats = score = standardCurrency = premiumCurrency = 0;
            saveMes = saveMesWithGems = saveMesWithVideoAds = saveMesWithFreeContinue = 0;
            areaGameTimes = [];
            isSessionCurrencyValid = true;
            isInSlowMotion = gotFootballGem = false;
            startScore = lifetime.GetStat(GameStats.StatsType.highestScore);
            startSurvivalTime = lifetime.GetStat(GameStats.StatsType.bestSurvivalTime);
        }
    }

    static readonly PerSession<RunState> run = new(static () => new());

    /// <summary>The books of this run are closed.</summary>
    public static ref bool IsGameOver => ref run.Value.IsGameOver;

    public static ref Player ms_player => ref run.Value.player;
    public static ref GameCamera ms_gameCamera => ref run.Value.gameCamera;

    /// <summary>Null when the run has none.</summary>
    public static ref BabyShark[]? ms_babySharks => ref run.Value.babySharks;

    /// <summary>Seconds of play in this run; slow motion counts half.</summary>
    public static ref float GameTime => ref run.Value.GameTime;
    public static Dictionary<AreaTransitionManager.Area, float> m_areaGameTimes => run.Value.areaGameTimes;

    /// <summary>Victims that the player ate or killed.</summary>
    public static ref int numEats => ref run.Value.numEats;

    public static ref int m_sessionStandardCurrency => ref run.Value.standardCurrency;
    public static ref int m_sessionPremiumCurrency => ref run.Value.premiumCurrency;

    /// <summary>The two balances above are those of a run that is still going on.</summary>
    public static ref bool isSessionCurrencyValid => ref run.Value.isSessionCurrencyValid;

    public static ref float m_sessionStartGrowth => ref run.Value.startGrowth;
    public static ref int m_sessionStartScore => ref run.Value.startScore;
    public static ref int m_sessionStartSurvivalTime => ref run.Value.startSurvivalTime;

    public static bool m_extraGore => run.Value.extraGore;
    public static float BloodEmissionRate => m_extraGore ? 2 : 1;

    public static ref int mNumSaveMeDone => ref run.Value.saveMes;
    public static ref int mNumSaveMeDoneWithGems => ref run.Value.saveMesWithGems;
    public static ref int mNumSaveMeDoneWithVideoAds => ref run.Value.saveMesWithVideoAds;
    public static ref int mNumSaveMeDoneWithFreeContinue => ref run.Value.saveMesWithFreeContinue;

    public static ref bool gotFootballGem => ref run.Value.gotFootballGem;

    /// <summary>The summed modifiers of everything that the shark wears in this run.</summary>
    public static Accessory.GameplayEffects m_accessoryEffects => run.Value.accessoryEffects;

    /// <summary>Coins that the end of the run added; the results show them.</summary>
    public static int survivalBonus => run.Value.survivalBonus;
    public static int bonusObjBonus => run.Value.bonusObjBonus;
    public static int accessoryBonus => run.Value.accessoryBonus;

    /// <summary>The surface of the water, in units above the middle of the sea.</summary>
    public static ref float WaterHeight => ref run.Value.WaterHeight;

    /// <summary>It rose in the last step.</summary>
    public static bool WaterUp => run.Value.WaterUp;

    /// <summary>Everything is slower.</summary>
    public static bool m_isInSlowMotion => run.Value.isInSlowMotion;

    public static int playerScore
    {
        get => run.Value.score;
        set
        {
            run.Value.score = value;
            if (UIHudManager.Instance) UIHudManager.Instance.SetScore(value);
        }
    }

    /// <summary>Under water, in units.</summary>
    public static float distSwamThisTime
    {
        get => run.Value.distSwam;
        set
        {
            run.Value.distSwam = value;
            CountForLiveEvent("MetersSwam", WholeUnitsGained(value, ref run.Value.distSwamRounded));
        }
    }

    public static float distTravelledThisTime
    {
        get => run.Value.distTravelled;
        set
        {
            run.Value.distTravelled = value;
            var gained = WholeUnitsGained(value, ref run.Value.distTravelledRounded);
            if (gained > 0) MissionEventManager.FireTravelEvent(gained);
            CountForLiveEvent("MetersTravelled", gained);
        }
    }

    /// <summary>A smaller value, as at a reset, gains nothing and leaves the last whole value as it was.</summary>
    static int WholeUnitsGained(float distance, ref int reported)
    {
        var gained = Math.Max((int)MathF.Round(distance) - reported, 0);
        reported += gained;
        return gained;
    }

    static void CountForLiveEvent(string key, int count)
    {
        if (count > 0 && App.ms_gameLogic) App.ms_gameLogic.m_liveEventSession?.AddGenericEvent(key, count);
    }

    /// <summary>The gold rush of a player who likes blood.</summary>
    public static bool reasonableGore => m_extraGore && ms_player.IsGoldRush;

    /// <summary>Points with the accessories' factor, rounded up.</summary>
    public static int GetAccessoryScaledPoints(int points) => (int)MathF.Ceiling(points * m_accessoryEffects.m_pointsMultiplier);

    /// <summary>The player has eaten or killed something.</summary>
    public static void IncrementNumEats(Edible.DeathCause causeOfDeath)
    {
        numEats++;
        App.ms_GameStats.AddToStat(GameStats.StatsType.totalEats, 1);
        App.ms_GameStats.Raise(GameStats.StatsType.mostEats, numEats);
        CountForLiveEvent("NumKills", 1);
        if (causeOfDeath == Edible.DeathCause.Eaten) CountForLiveEvent("NumEats", 1);
    }
}
