namespace Brinefang;

// What the player reads about it
public partial class LiveEvent
{
    string EventKey => IsGenericEvent ? GenericEventKey.ToUpperInvariant() : $"{EventType}";

    public string GetLocalisedEventName() => Localization.Get(NameKey);

    public string GetLocalisedDescription()
    {
        List<object?> values = [];
        if (IsEnemyTypeEvent) values.Add(GetLocalisedEatTarget());
        if (RequiredArea != AreaTransitionManager.Area.None) values.Add(Localization.Get($"FE_EVENT_DESCRIPTION_MAP_{RequiredArea}".ToUpperInvariant()));
        if (RequiredShark != SharkType.none) values.Add(King._Instance._SharkStats.GetStats(RequiredShark).LocalisedName);
        if (RequiredAccessory != "") values.Add(GetLocalisedRequiredAccessory());
        var place = RequiredArea != AreaTransitionManager.Area.None ? "_MAP" : "";
        return Localization.Format($"FE_EVENT_DESCRIPTION_{EventKey}{place}{(HasRequirements ? "_EQUIP" : "")}", [.. values]);
    }

    public string GetLocalisedRequiredAccessory() => Localization.Get($"FE_EVENT_DESCRIPTION_ITEM_{RequiredAccessory.Replace(' ', '_').ToUpperInvariant()}");

    public string GetLocalisedEatTarget() => Localization.Get(m_targetEnemyType != TypeAttributes.TypeID.unassigned
        ? $"FE_EVENT_ENEMY_{m_targetEnemyType}".ToUpperInvariant() : $"FE_EVENT_SPECIES_{TargetEnemySpecies}".ToUpperInvariant());

    public string GetLocalisedLeaderboardTitle() => WithTarget("FE_EVENT_LEADERBOARD_TITLE_");
    public string GetLocalisedResults(int score) => WithTarget("FE_EVENT_RESULTS_", GetLocalisedScore(score));
    public string GetLocalisedHUDScore(int score) => WithTarget("FE_EVENT_HUD_", GetLocalisedScore(score));
    public string GetLocalisedScore(long score) => IsTimeEvent ? TimeString.GetFormatedTimeString(score / 60.0) : Texts.Number(score);

    /// <summary>With its unit, where the score counts something of its own.</summary>
    public string GetLocalisedBoardScore(long score) =>
        IsGenericEvent ? Localization.Format("FE_EVENT_SCORE_FORMAT_" + EventKey, Texts.Number(score)) : GetLocalisedScore(score);

    string WithTarget(string family, params string[] values) =>
        Localization.Format(family + EventKey, IsEnemyTypeEvent ? [.. values, GetLocalisedEatTarget()] : [.. values]);
}
