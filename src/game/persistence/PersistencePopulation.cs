namespace Brinefang;

/// <summary>
/// Turns the state of the game into the keys of the save document and back. The keys are a file format: other builds
/// read them. Nothing is ever removed, so keys whose owner doesn't exist here stay as they were read.
/// </summary>
public partial class PersistencePopulation
{
    const int DataFormatVersion = 2;
    const int NumSharks = SharkStats.numPlayerSharkTypes;

    /// <summary>In the order of writing. Sharks stand between the settings and the world.</summary>
    public void GenerateData(PersistenceData document)
    {
        mDataToWriteTo = document;
        try
        {
            AddValue("DataFormatVersion", DataFormatVersion);
            AddValue("CurrentLanguage", Localization.instance.currentLanguage);
            WriteStatistics();
            foreach (var key in Settings) key.Write(this);
            WriteSharks();
            foreach (var key in World) key.Write(this);
            WriteCollections();
            foreach (var (name, save, _) in Blocks) WriteBlock(name, save);
        }
        finally { mDataToWriteTo = null; }
    }

    /// <summary>Absent keys give their defaults; anything else that is wrong ends it with an error.</summary>
    public void ApplyData(PersistenceData document)
    {
        mDataToLoadFrom = document;
        try
        {
            ApplyStatistics();
            if (GetString("CurrentLanguage", "") is { Length: > 0 } language) Localization.instance.currentLanguage = language;
            foreach (var key in Settings) key.Apply(this);
            ApplySharks();
            foreach (var key in World) key.Apply(this);
            ApplyCollections();
            foreach (var (name, _, load) in Blocks) load(GetDict(name));
        }
        finally { mDataToLoadFrom = null; }
    }

    /// <summary>A manager that fails keeps the block of the last save, and costs the others nothing.</summary>
    void WriteBlock(string name, Func<Dictionary<string, object?>?> save)
    {
        try
        {
            if (save() is { } block) AddValue(name, block);
        }
        catch (Exception e)
        {
            Log.Error($"The block {name} of the save keeps its last state: {e}");
        }
    }

    void WriteStatistics()
    {
        foreach (var type in Enum.GetValues<GameStats.StatsType>()) AddValue($"GameStats[{type}]", Stats.GetStat(type));
    }

    void ApplyStatistics()
    {
        foreach (var type in Enum.GetValues<GameStats.StatsType>()) Stats.SetStat(type, GetInt32($"GameStats[{type}]", 0));
    }

    static GameStats Stats => King._Instance._GameStats;
    static SharkStats Sharks => King._Instance._SharkStats;
}
