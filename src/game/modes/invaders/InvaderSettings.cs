using Archetype = Brinefang.SharkInvadersManager.AI;

namespace Brinefang;

/// <summary>What a configuration may change of the invaders. No configuration of this edition does.</summary>
public sealed class InvaderSettings
{
    const int MAX_SPAWNS_POINTS_SUPPORTED = 30;
    const string Section = "SharkInvaders.", Director = Section + "AIDirector";

    public bool mEnabled { get; private set; } = true;
    public bool mDisableNewSeasons { get; private set; }

    /// <summary>Invaders in a run, if there are as many places and names.</summary>
    public int mTotalSpawnPoints { get; private set; } = MAX_SPAWNS_POINTS_SUPPORTED;

    /// <summary>Reached with the second shark.</summary>
    public int MIN_SHARK_PROGRESSION { get; private set; } = 11;

    /// <summary>By the character of who was beaten.</summary>
    public IReadOnlyDictionary<Archetype, ArchetypeUpdateData> m_archetypeUpdate { get; private set; } = new Dictionary<Archetype, ArchetypeUpdateData>
    {
        [Archetype.Runaway] = new(2, 1, ArchetypeUpdateData.Always, Archetype.Assassin),
        [Archetype.Assassin] = new(2, 1, 2, Archetype.Destroyer),
    };

    public void ApplyRemoteConfig(RemoteConfigManager provider)
    {
        mEnabled = provider.GetVariableBoolean(Section + "Enabled", mEnabled);
        mDisableNewSeasons = provider.GetVariableBoolean(Section + "DisableNewSeasons", mDisableNewSeasons);
        mTotalSpawnPoints = Math.Clamp(provider.GetVariableInt(Section + "TotalSpawnPoints", mTotalSpawnPoints), 0, MAX_SPAWNS_POINTS_SUPPORTED);
        MIN_SHARK_PROGRESSION = provider.GetVariableInt(Section + "MinSharkProgression", MIN_SHARK_PROGRESSION);
        if (provider.GetVariableObjectKeys(Director) is not { Count: > 0 } keys) return;
        m_archetypeUpdate = keys.Select(static key => MyUtils.ParseEnum(key, Archetype.None)).Distinct().Where(m_archetypeUpdate.ContainsKey)
            .ToDictionary(static kind => kind, kind => m_archetypeUpdate[kind].ChangedBy(provider, $"{Director}.{kind}."));
    }
}

/// <summary>So many beaten invaders of one character turn some of the others into something worse.</summary>
public sealed record ArchetypeUpdateData(int ArchetypeToKill, int ArchetypeToReplace, int ChanceModifier, Archetype ArchetypeToEvolveInto)
{
    /// <summary>In place of a chance, which is in percent for each invader beaten in the run.</summary>
    public const int Always = -1;

    public bool IsDue(int killed, int inThisRun) =>
        ArchetypeToKill != 0 && killed % ArchetypeToKill == 0 && (ChanceModifier == Always || Rng.Range(0, 100) <= ChanceModifier * inThisRun);

    internal ArchetypeUpdateData ChangedBy(RemoteConfigManager provider, string key) => new(
        provider.GetVariableInt(key + "ArchetypeToKill", ArchetypeToKill),
        provider.GetVariableInt(key + "ArchetypeToReplace", ArchetypeToReplace),
        provider.GetVariableInt(key + "ChanceModifier", ChanceModifier),
        MyUtils.ParseEnum(provider.GetVariableString(key + "ArchetypeToEvolveInto", ""), ArchetypeToEvolveInto));
}
