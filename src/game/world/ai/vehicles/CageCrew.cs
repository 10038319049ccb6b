/*
 * Puts people into a shark cage and keeps track of them until the cage or its boat is gone. Board
 * settles their kind and spawns one for each standing point it finds, KeepInside brings strays
 * back, and SetFree or Cull ends the link. They share m_men, which is empty before Board and after
 * either ending, so the other calls then do nothing.
 */
using SpawnType = Brinefang.SharkCage.SpawnType;

namespace Brinefang;

/// <summary>The people in a shark cage: a film crew, tourists, or men with spear guns.</summary>
public sealed class CageCrew : Component
{
    /// <summary>Where they stand, children of these names.</summary>
    public string[] m_manPointNames = [];
    public SpawnType[] m_spawnTypes = [];

    /// <summary>In this order.</summary>
    public SceneObject[] m_filmCrew = [];

    /// <summary>Each any of these.</summary>
    public SceneObject[] m_tourists = [], m_spearGunners = [];

    /// <summary>
    /// Shares its indexes with m_men; a point that isn't found leaves its place in both arrays
    /// empty.
    /// </summary>
    SceneObject?[] m_manPoints = [];
    AICageDiver?[] m_men = [];
    BoxCollider m_limits = null!;

    /// <summary>A cage that comes back holds the same kind of people.</summary>
    internal void Board(SharkCage cage, SharkCageSpawnerData? data, SharkCageSpawnerData? kept)
    {
        m_limits = Get<BoxCollider>()!;
        m_manPoints = Array.ConvertAll(m_manPointNames, Object.Find);
        m_men = new AICageDiver[m_manPoints.Length];
        if (m_manPoints.Length == 0 || m_spawnTypes.Length == 0) return;
        // A kept kind skips both the draw and Spare, so it stays the same even if the shark has
        // changed.
        var kind = kept ? kept.spawnType : Spare(m_spawnTypes[Rng.Range(0, m_spawnTypes.Length)]);
        // Stored before the templates are looked at, so the kind is remembered even if nobody is
        // spawned.
        if (data) data.spawnType = kind;
        if (!SettingConfigManager.Instance.generativepersonswitch || TemplatesOf(kind) is not { Length: > 0 } templates) return;
        // A film crew is cast in order and the last template repeats: two templates on four points
        // give 0, 1, 1, 1. The other kinds are drawn at random for each point.
        for (var i = 0; i < m_men.Length; i++)
            if (m_manPoints[i] is var point && point)
                m_men[i] = Make(kind == SpawnType.filmCrew ? templates[Math.Min(i, templates.Length - 1)] : VelkUtilities.Rand(templates)!,
                    cage, point.Transform);
    }

    /// <summary>Some sharks are not shot at.</summary>
    SpawnType Spare(SpawnType kind)
    {
        if (kind != SpawnType.spearGunner || App.ms_sharkStats.currentShark is not (SharkType.sharkjira or SharkType.abysshark or SharkType.kraken
            or SharkType.abyssharkEvolved or SharkType.luminite or SharkType.behemoth or SharkType.viking)) return kind;
        // Film crew needs both a place in m_spawnTypes and a lucky draw; otherwise it is tourists,
        // even if the list doesn't name them.
        return m_spawnTypes.Contains(SpawnType.filmCrew) && Util.RandBool() ? SpawnType.filmCrew : SpawnType.tourist;
    }

    SceneObject[] TemplatesOf(SpawnType kind) => kind switch
    {
        SpawnType.filmCrew => m_filmCrew,
        SpawnType.tourist => m_tourists,
        SpawnType.spearGunner => m_spearGunners,
        _ => [],
    };

    AICageDiver? Make(SceneObject template, SharkCage cage, Transform point)
    {
        var made = App.ms_spawnerManager.Spawn(template, null, point.Position, Quaternion.Identity, Transform.LocalScale.X);
        Util.LetPass(made, Object);
        if (made.Get<AICageDiver>() is not { } diver) return null;
        diver.Init(cage, point);
        return diver;
    }

    internal void KeepInside()
    {
        // A man outside the box is set on a standing point drawn at random; if that point is
        // missing, he waits for a later call.
        foreach (var man in m_men)
            if (man && man.Enabled && !m_limits.Bounds.Contains(man.Transform.Position) &&
                m_manPoints[Rng.Range(0, Math.Max(m_manPoints.Length - 1, 1))] is var point && point)
                man.Transform.Position = point.Transform.Position;
    }

    internal void SetFree()
    {
        foreach (var man in m_men)
            if (man) man.OnCageDestroyed();
        // Forgets the freed men, so that a later Cull doesn't remove them.
        m_men = [];
    }

    internal void Cull()
    {
        foreach (var man in m_men)
            if (man) App.ms_spawnerManager.KillObject(man.Object, onlyCulled: true);
        m_men = [];
    }
}
