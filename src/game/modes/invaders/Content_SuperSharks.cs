using static Brinefang.SharkInvadersManager;

namespace Brinefang;

/// <summary>Who the invaders are, and what the challenges of the mode ask.</summary>
public sealed class Content_SuperSharks : Asset
{
    /// <summary>A run takes each of them once at most.</summary>
    public List<SuperSharkDef> m_SuperSharksDef = [];

    // From the easiest to the hardest: the last one that the player's largest shark may have counts
    public List<MissionDef> m_SharkeaterMissionsDef = [], m_NemesisMissionsDef = [], m_MassacreMissionsDef = [];

    public List<SeasonReward> m_SeasonRewards = [];

    /// <summary>Seconds of play before a runaway, an assassin and a destroyer may first be met.</summary>
    public int[] m_firstSpawnTime = [0, 0, 0];

    public static Content_SuperSharks Instance => Content.Load<Content_SuperSharks>("invaders/superSharks")!;

    public List<MissionDef> MissionsOf(EChallenge challenge) => challenge switch
    {
        EChallenge.Nemesis => m_NemesisMissionsDef,
        EChallenge.Massacre => m_MassacreMissionsDef,
        _ => m_SharkeaterMissionsDef,
    };
}

/// <summary>Of an invader there are many; its name is a part of a text's key, its face a picture's number.</summary>
public sealed class SuperSharkDef
{
    public string name = "";
    public int avatar;

    public string GetName() => Localization.Get($"RIX_PVP_NAMECONV_{name}");
}

/// <summary>What a challenge asks of players whose largest shark is at least this one.</summary>
public sealed class MissionDef
{
    public SharkType minSharkType = SharkType.reef;
    public int minSharkLevel;
    public int minSteps = 1, maxSteps = 8;
    public int coinsToReward = 1;

    /// <summary>Invaders to beat in one run.</summary>
    public int minKillStreak = 1, maxKillStreak = 1;
}
