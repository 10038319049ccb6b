/*
 * Decides whether an experiment applies to this player and writes the values of the player's group
 * into the configuration. TryApplyABTests finds the experiments of a section and hands each to
 * ApplyABTest, which builds an entry and, if it is enabled, copies its group's values over the
 * section with OverrideValues. The constructor does the deciding, from the name through the
 * targeting to the group. The group is kept in the preferences, so later starts find it again, and
 * the names already taken are shared by the entries of a session.
 */
namespace Brinefang;

/// <summary>
/// An experiment of the configuration: puts the player into one of its groups, once and for all, and overrides values
/// with those of the group.
/// </summary>
public sealed class ABTestEntry
{
    /// <summary>
    /// The newest format understood here. A definition without a version counts as 1, and a newer
    /// one is left disabled without an error line.
    /// </summary>
    const int JSONVersion = 2;
    const string DEBUG_TAG = "[ABTest] ";

    /// <summary>With whose they are: two records may not bring the same experiment, but one may be read again.</summary>
    static readonly PerSession<Dictionary<string, string>> mExperimentsCreated = new(static () => []);

    readonly NestedDictionary definition;
    /// <summary>
    /// Stays empty unless Assign gets as far as finding the group's values.
    /// </summary>
    Dictionary<string, object?> mGroupParams = [];

    public bool Enabled { get; }
    public string ExperimentKey { get; private set; } = "";
    public string MainExperimentKey { get; private set; } = "";
    public string GroupSelected { get; private set; } = "";
    public Dictionary<string, object?> GetGroupParams() => mGroupParams;

    /// <summary>An experiment that can't run, or is not for this player, stays disabled.</summary>
    public ABTestEntry(NestedDictionary abTestMap, string? experimentName, string abTestPath, string owner)
    {
        definition = abTestMap.GetNestedDictionary(abTestPath, null) ?? new NestedDictionary();
        // The order matters, since each check runs only if those before it passed. A disabled
        // experiment doesn't claim its name, and Assign comes last because it stores and reports
        // the group.
        Enabled = !GameProgress.BizLogic.m_userInCleanGroup && definition.GetInt("JSONVersion", 1) <= JSONVersion &&
            definition.GetBool("Enabled", false) && TakeName(experimentName ?? "", abTestPath, owner) &&
            Meets("Targeting-Criteria", "Targeting") && FindGroups(out var groups) && Assign(groups);
    }

    static string PreferenceKey(string experiment) => $"ABtest_{experiment}.Group";

    bool TakeName(string given, string path, string owner)
    {
        var written = definition.GetString("Experiment", "")!.Trim();
        // The name from the list wins. 'Experiment' may be left out there, but if present it must
        // agree: an entry 'Reef' that says 'Coral' is refused. A single test has no given name and
        // needs the written one.
        ExperimentKey = given == "" ? written : given.Trim();
        if (given != "" && definition.ContainsKey("Experiment") && written != ExperimentKey)
            return Refuse($"'{path}' ERROR: 'Experiment' param: '{written}' Not match with ExperimentKey: '{ExperimentKey}' Update it OR Remove it");
        if (ExperimentKey == "") return Refuse($"'{path}' ERROR: 'Experiment' param is missing or empty!");
        // The first owner claims the name. The same owner passes again when the configuration is
        // reread, and another one is refused.
        return mExperimentsCreated.Value.TryAdd(ExperimentKey, owner) || mExperimentsCreated.Value[ExperimentKey] == owner ||
            Refuse($"'{path}' ERROR: Experiment name '{ExperimentKey}' DUPLICATED");
    }

    bool FindGroups(out string[] groups)
    {
        const string disabled = "AB-Test was enabled in RemoteConfig but it remains DISABLED because ";
        // A missing list splits into one empty name and so fails the minimum of two. Names aren't
        // trimmed, so they must be written 'A,B' without a space.
        groups = definition.GetString("Groups", "")!.Split(',');
        if (groups.Length < 2) return Refuse(disabled + "you need to specify minimum two GROUPS");
        foreach (var group in groups)
        {
            if (group == "") return Refuse(disabled + "some GROUPS names are EMPTY");
            if (!HasGroup(group)) return Refuse($"{disabled}GROUP '{group}' is NOT PRESSENT in 'GroupsDefinitions'");
        }
        return true;
    }

    bool Assign(string[] groups)
    {
        GroupSelected = Preferences.GetText(PreferenceKey(ExperimentKey));
        // A stored group that is no longer listed counts as none, so taking a group out of
        // 'Groups' has its players assigned anew.
        var isNew = !groups.Contains(GroupSelected);
        if (isNew)
        {
            // Asked only of newcomers: whoever has a group keeps it even when these conditions no
            // longer hold. The targeting, by contrast, is checked at each reading.
            if (!Meets("StartABTest-Criteria", "StartABTest"))
            {
                VelkAnalytics.ReportABTestExperiment(ExperimentKey, "NotApplicable", false, null);
                return false;
            }
            GroupSelected = GroupOfMainExperiment() ?? groups[Rng.Range(0, groups.Length)];
        }
        // Comes before anything is stored, so a group without values leaves the preferences as
        // they were.
        if (definition.GetDictionary("GroupDefinitions." + GroupSelected, null) is not { } values)
            return Refuse($"AB-Testing GROUP '{GroupSelected}' NOT FOUND in 'GroupDefinitions' SKIPPING AB-Test!");
        mGroupParams = values;

        Preferences.Set(PreferenceKey(ExperimentKey), GroupSelected);
        // If the main experiment had no group yet, the one drawn here becomes its group too, and
        // others that follow it can then pick it up.
        if (MainExperimentKey != "") Preferences.Set(PreferenceKey(MainExperimentKey), GroupSelected);
        // Group 'B' of 'Speed' is reported as 'Speed_B'; a group already called 'Speed_B' keeps
        // its name.
        var reported = GroupSelected.StartsWith(ExperimentKey, StringComparison.Ordinal) ? GroupSelected : $"{ExperimentKey}_{GroupSelected}";
        VelkAnalytics.ReportABTestExperiment(ExperimentKey, reported, isNew, MainExperimentKey == "" ? "none" : MainExperimentKey);
        return true;
    }

    /// <summary>An experiment can follow another one: its players then stay together.</summary>
    string? GroupOfMainExperiment()
    {
        MainExperimentKey = definition.GetString("MainExperiment", "")!;
        var group = MainExperimentKey == "" ? "" : Preferences.GetText(PreferenceKey(MainExperimentKey));
        // A group of the main experiment that isn't defined here can't be followed, and the caller
        // draws one instead.
        return group != "" && HasGroup(group) ? group : null;
    }

    bool HasGroup(string group) => definition.ContainsKey("GroupDefinitions." + group);

    /// <summary>
    /// Without such a section everyone meets the criteria.
    /// </summary>
    bool Meets(string criteria, string tag) => definition.GetDictionary(criteria, null) is not { } conditions ||
        ContentCriteria.MeetsCriteria(conditions, $"ABTest: {ExperimentKey} {tag}");

    /// <summary>
    /// Returns false in every case, so a check can log its reason and fail in one expression.
    /// </summary>
    static bool Refuse(string why)
    {
        VelkLogger.LogError(DEBUG_TAG + why);
        return false;
    }

    /// <summary>Writes every value of the source to the same place below a path; what the source doesn't name stays.</summary>
    public static void OverrideValues(Dictionary<string, object?> sourceDict, NestedDictionary targetDict, string targetBasePath, string debugTag)
    {
        // Goes down into inner dictionaries: { Speed: { Max: 9 } } below 'Sharks.' writes only
        // 'Sharks.Speed.Max'. Lists are replaced whole.
        foreach (var (key, value) in sourceDict)
            if (value is Dictionary<string, object?> inner) OverrideValues(inner, targetDict, $"{targetBasePath}{key}.", debugTag);
            else targetDict[targetBasePath + key] = value;
    }

    /// <summary>All experiments of a section, or of the whole document for an empty path.</summary>
    public static bool TryApplyABTests(NestedDictionary baseMap, string baseParamsPath, string debugTag)
    {
        // 'Sharks' leads to 'Sharks.AB-Tests.' and a name. The names are copied before the loop
        // because applying an experiment writes into the same document.
        var prefix = baseParamsPath == "" ? "" : baseParamsPath + ".";
        var applied = false;
        if (Present(baseMap, prefix + "AB-Tests") is Dictionary<string, object?> experiments)
            foreach (var name in experiments.Keys.ToArray())
                applied |= ApplyABTest(baseMap, baseParamsPath, $"{prefix}AB-Tests.{name}", name, debugTag);
        // Applied after the list, so its values win where both write to the same place.
        if (Present(baseMap, prefix + "AB-Test") is not null)
            applied |= ApplyABTest(baseMap, baseParamsPath, prefix + "AB-Test", null, debugTag);
        return applied;
    }

    /// <summary>Some sections are plain values.</summary>
    static object? Present(NestedDictionary map, string path) => map.ContainsKey(path) ? map[path] : null;

    public static bool ApplyABTest(NestedDictionary rootDict, string baseParamsPath, string abTestDataPath, string? experimentKey, string debugTag)
    {
        try
        {
            var experiment = new ABTestEntry(rootDict, experimentKey, abTestDataPath, debugTag);
            if (!experiment.Enabled) return false;
            OverrideValues(experiment.mGroupParams, rootDict, baseParamsPath == "" ? "" : baseParamsPath + ".", debugTag);
            return true;
        }
        catch (Exception e)
        {
            // An exception costs only this experiment; the caller goes on with the next.
            return Refuse($"AB-Test '{debugTag}' FAILED to parse! PATH: '{abTestDataPath}' // ERROR: {e.Message}");
        }
    }
}
