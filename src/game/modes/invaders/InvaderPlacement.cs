using static Brinefang.SharkInvadersManager;
using Archetype = Brinefang.SharkInvadersManager.AI;

namespace Brinefang;

/// <summary>
/// Who waits where in a run. The sea has groups of places; each group gets one invader, at one of its places. Whoever beats many
/// of the harmless ones meets more dangerous ones.
/// </summary>
public sealed class InvaderPlacement
{
    const float PartOfRunaways = 0.4f, PartOfAssassins = 0.5f;
    const int PlaceOfNemesis = 2;
    const float SecondsAway = 120;

    /// <summary>Places of which a run uses one.</summary>
    sealed record Group(int mPositionIndex, List<SharkInvaderSpawner> mSpawners)
    {
        public bool mHasBeenAssigned;
        public Archetype GetPrioritizedArchetype() =>
            mSpawners.Select(static one => one.m_archetypeToPrioritize).FirstOrDefault(static one => one != Archetype.None, Archetype.None);
    }

    readonly List<Group> mSpawnersDataFound = [];

    /// <summary>How many of each character have fallen since the game began.</summary>
    readonly Dictionary<Archetype, int> mArchetypeKilled = [];

    /// <summary>Of this or the last run.</summary>
    public List<Invader> mSuperSharks { get; } = [];

    static SharkStats Sharks => King._Instance._SharkStats;
    static InvaderSettings Settings => SharkInvadersManager.Instance.Settings;
    static Content_SuperSharks Authored => Content_SuperSharks.Instance;

    /// <summary>Places tell of themselves while the sea loads.</summary>
    public void OnGamePlay_GameRunInit_AddSpawner(int posIndex, SharkInvaderSpawner spawner)
    {
        var group = mSpawnersDataFound.Find(one => one.mPositionIndex == posIndex);
        if (group is null) mSpawnersDataFound.Add(group = new(posIndex, []));
        group.mSpawners.Add(spawner);
    }

    /// <summary>Before the sea loads.</summary>
    internal void Forget()
    {
        mSpawnersDataFound.Clear();
        mSuperSharks.Clear();
    }

    /// <summary>As many as there are places and names.</summary>
    internal void PopulateSuperSharks(IReadOnlyList<Invader> known, int nemesis)
    {
        mSuperSharks.Clear();
        var count = Math.Min(Settings.mTotalSpawnPoints, Math.Min(mSpawnersDataFound.Count, Authored.m_SuperSharksDef.Count));
        var runaways = (int)(count * PartOfRunaways);
        var assassins = runaways + (int)(count * PartOfAssassins);
        var free = Enumerable.Range(0, Authored.m_SuperSharksDef.Count).Where(index => index != nemesis).ToList();
        for (var i = 0; i < count; i++)
        {
            var index = i == Math.Min(PlaceOfNemesis, count - 1) ? nemesis : Draw(free);
            var invader = known.FirstOrDefault(one => one.mDefIndex == index) ?? new Invader(index);
            invader.mAI = i < runaways ? Archetype.Runaway : i < assassins ? Archetype.Assassin : Archetype.Destroyer;
            invader.mSpawnableAt = GameLogic.GameTime + Authored.m_firstSpawnTime[(int)invader.mAI];
            invader.mSharkType = GetSharkBasicType(invader.mAI);
            invader.mLastRunKills = 0;
            AssociateSharkToSpawner(invader);
            mSuperSharks.Add(invader);
        }
    }

    static T Draw<T>(List<T> from)
    {
        var at = Rng.Range(0, from.Count);
        var drawn = from[at];
        from.RemoveAt(at);
        return drawn;
    }

    /// <summary>Runaways are smaller than the player's shark, assassins are alike, destroyers are larger.</summary>
    static SharkType GetSharkBasicType(Archetype ai)
    {
        var (order, own) = (SharkStats.basicTypes, SharkStats.GetBasicIndex(Sharks.currentShark));
        if (ai == Archetype.Runaway && own >= 1) return order[Rng.Range(0, own)];
        if (ai != Archetype.Destroyer || own == order.Count - 1) return order[own];
        var range = Sharks.GetStats(Sharks.currentShark).m_destroyerSharkRange;
        return order[Rng.Range(own + 1, range == 0 ? order.Count : Math.Min(own + range + 1, order.Count))];
    }

    void AssociateSharkToSpawner(Invader invader)
    {
        var free = mSpawnersDataFound.Where(static one => !one.mHasBeenAssigned).ToArray();
        var group = free.FirstOrDefault(one => one.GetPrioritizedArchetype() == invader.mAI) ??
            free.FirstOrDefault(static one => one.GetPrioritizedArchetype() == Archetype.None) ?? free[0];
        group.mHasBeenAssigned = true;
        invader.mSpawner = group.mSpawners[Rng.Range(0, group.mSpawners.Count)];
    }

    /// <summary>Null for a place without an invader.</summary>
    public Invader? GetSuperShark(SharkInvaderSpawner? spawner) => !spawner ? null : mSuperSharks.Find(one => one.mSpawner == spawner);

    /// <summary>The nearest place whose invader may come.</summary>
    internal SharkInvaderSpawner? FindNearest(float x, float reach)
    {
        SharkInvaderSpawner? nearest = null;
        foreach (var invader in mSuperSharks)
        {
            if (invader.mSpawnableAt > GameLogic.GameTime || !invader.mSpawner) continue;
            var distance = MathF.Abs(invader.mSpawner.Transform.Position.X - x);
            if (distance <= reach) (nearest, reach) = (invader.mSpawner, distance);
        }
        return nearest;
    }

    /// <summary>It came into view: another one of its kind has to wait.</summary>
    internal static void OnGamePlay_SuperSharkFound(Invader invader) => invader.mSpawnableAt = GameLogic.GameTime + SecondsAway;

    internal void OnBeaten(Invader invader, int inThisRun)
    {
        invader.mSpawnableAt = GameLogic.GameTime + SecondsAway;
        var killed = mArchetypeKilled[invader.mAI] = mArchetypeKilled.GetValueOrDefault(invader.mAI) + 1;
        if (Settings.m_archetypeUpdate.GetValueOrDefault(invader.mAI) is not { } rule || !rule.IsDue(killed, inThisRun)) return;
        var alike = mSuperSharks.FindAll(one => one.mAI == invader.mAI);
        for (var i = 0; i < rule.ArchetypeToReplace && alike.Count > 0; i++)
        {
            var changed = Draw(alike);
            (changed.mAI, changed.mSharkType) = (rule.ArchetypeToEvolveInto, GetSharkBasicType(rule.ArchetypeToEvolveInto));
        }
    }
}
