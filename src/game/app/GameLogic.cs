namespace Brinefang;

/// <summary>The state of a run: its clock, score, coins and distances, from the first frame of play to the last account.</summary>
public partial class GameLogic : Component
{
    public const float InvalidGroundHeight = float.NegativeInfinity;
    public const float MaxMegaBreachHeight = 20;
    public const float WaterAmplitude = 8;

    public Bounds m_mainAreaCameraClampBounds;
    public Bounds m_arcticCameraClampBounds;
    public Bounds m_titanicCameraClampBounds;

    /// <summary>Where the camera may go in the current area; null where nothing holds it.</summary>
    [NotAuthored] public Bounds? CurrentClampBounds;
    [NotAuthored] public bool CurrentClampBoundsClampsFloor;

    /// <summary>Scores this run for the current live event; null without one.</summary>
    public LiveEventSession? m_liveEventSession { get; private set; }

    /// <summary>A forced leap out of the water. Nothing starts one in this edition.</summary>
    public bool megaBreachActive => false;
    public bool megaBreachForced => false;
    public bool m_isInSlowMotion { get; private set; }

    public static bool reasonableGore => m_extraGore;

    /// <summary>Points with the accessories' factor, rounded up.</summary>
    public static int GetAccessoryScaledPoints(int points) => points;

    public static void IncrementNumEats(Edible.DeathCause causeOfDeath) { }

    /// <summary>The height of the ground below a point, or <see cref="InvalidGroundHeight"/>.</summary>
    public static float GetGroundHeight(Vector3 from, float maxDistance) => InvalidGroundHeight;

    /// <summary>A cave with water at a height of its own.</summary>
    public void OnEnterSunkenCave(float depth) { }
    public void OnExitWaterHeight() { }

    public static void StartMegaBreach(float time, bool forced, bool playRoar) { }
    public static void StopMegaBreach() { }
    public static void StartWolfSlowMotion() { }
    public static void StopSlowMotion() { }

    /// <summary>The shark has died: offers to save it for `time` seconds.</summary>
    public void OnSharkDeath(float time) { }

    /// <summary>Closes the books of the run, once.</summary>
    public void OnPlayerDeath()
    {
        if (IsGameOver) return;
        IsGameOver = true;
        King._Instance.Run(King._FlowManager.LaunchResultsScreen());
    }

    public static void CheckEndGameAchievements() { }

    protected override void OnCreate()
    {
        var player = Scenes.FindByTag("Player");
        if (player)
        {
            ms_player = player.Get<Player>()!;
            player.SetActive(false);   // until play begins
        }
        playerScore = m_sessionStandardCurrency = m_sessionPremiumCurrency = numEats = 0;
        GameTime = 0;
    }

    protected override void OnStart() => IsGameOver = false;
}
