namespace Brinefang;

/// <summary>The authored groups of creatures.</summary>
public sealed class Content_Museum : Asset
{
    public MuseumManager.MuseumFish[] mItems = [];
}

/// <summary>Counts how many of each group of creatures the player has eaten, ever.</summary>
public class MuseumManager
{
    public class MuseumFish
    {
        /// <summary>A creature counts for the first group that has it.</summary>
        public TypeAttributes.TypeID[] typeIDs = [];

        /// <summary>Text keys.</summary>
        public string Name = "", DangerLevel = "", RewardsLevel = "";

        /// <summary>Its name in the save; without a point.</summary>
        public string EnglishName = "";
        public bool m_HideOnCrapDevice;

        /// <summary>First met in the last run.</summary>
        [NotAuthored] public bool IsNew;
        [NotAuthored] public int TimesEaten;
    }

    public IReadOnlyList<MuseumFish> items { get; } = King._Instance.m_settingsMuseum?.mItems ?? [];

    /// <summary>Every kill comes through here, also on its way to the live event that counts it.</summary>
    public void IncreaseTimesEaten(TypeAttributes? attrib)
    {
        if (!attrib) return;
        if (App.ms_gameLogic) App.ms_gameLogic.m_liveEventSession?.EatEnemy(attrib);
        if (GroupOf(attrib.ID) is { } group) group.IsNew |= group.TimesEaten++ == 0;
    }

    public int GetTimesEatenByTypeID(TypeAttributes.TypeID type) => GroupOf(type)?.TimesEaten ?? 0;

    public void ResetIsNewForAllFish()
    {
        foreach (var group in items) group.IsNew = false;
    }

    MuseumFish? GroupOf(TypeAttributes.TypeID type)
    {
        foreach (var group in items)
            if (Array.IndexOf(group.typeIDs, type) >= 0) return group;
        return null;
    }
}
