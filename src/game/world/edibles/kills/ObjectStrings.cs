using System.Globalization;

namespace Brinefang;

/// <summary>The quips of a thing, by text key: when it is killed, and when it hurts or kills the shark.</summary>
public class ObjectStrings : Component
{
    public string[] m_shoals = [];

    /// <summary>"KEY,30" shows in 30 percent of the cases. For sunken items, one key for each.</summary>
    public string[] m_singleKills = [];
    public string[] m_multiKills = [];
    public string[] m_attackedPlayer = [];
    public string[] m_killedPlayer = [];
    public string[] m_singleKillAirPelican = [];
    public string[] m_singleKillSwimmerAbove = [];
    public string[] m_singleKillsSkateBoard = [];

    /// <summary>The last attacker's kind with its quip: others of the kind say the same.</summary>
    static readonly PerSession<(TypeAttributes.TypeID Kind, string Key)> lastAttack = new();

    public string? StrAttackedPlayer()
    {
        var kind = Get<TypeAttributes>() is { } attributes ? attributes.ID : TypeAttributes.TypeID.unassigned;
        var said = lastAttack.Value;
        var key = kind == said.Kind ? said.Key : RandString(m_attackedPlayer);
        if (string.IsNullOrEmpty(key)) return null;
        lastAttack.Value = (kind, key);
        return Localization.Get(key);
    }

    public string? StrKilledPlayer() => Localized(RandString(m_killedPlayer));
    public string? StrMultiKill() => Localized(RandString(m_multiKills));
    public string? StrShoalBonus(bool superSardine) => Localized(RandString(m_shoals));

    public string? StrSingleKill(bool swimmerAbove, bool airPelican, int index) => StrSingleKill(swimmerAbove, airPelican, false, index);

    /// <summary>`index` names one of several texts; -1 for any.</summary>
    public string? StrSingleKill(bool swimmerAbove, bool airPelican, bool onSkateboard, int index)
    {
        if (onSkateboard && RandString(m_singleKillsSkateBoard) is { } trick) return Localization.Get(trick);
        var key = swimmerAbove ? RandString(m_singleKillSwimmerAbove)
            : airPelican ? RandString(m_singleKillAirPelican)
            : index == -1 ? RandString(m_singleKills)
            : index < m_singleKills.Length ? m_singleKills[index] : null;
        return key is null ? null : Localized(GetStringChange(key));
    }

    static string? RandString(string[] keys) => keys.Length == 0 ? null : keys[Rng.Range(0, keys.Length)];
    static string? Localized(string? key) => key is null ? null : Localization.Get(key);

    /// <summary>Takes the chance off a key and rolls for it.</summary>
    static string? GetStringChange(string key)
    {
        var parts = key.Split(',');
        if (parts.Length < 2 || !float.TryParse(parts[1], NumberStyles.Any, CultureInfo.InvariantCulture, out var percent)) return key;
        return Rng.Value < percent / 100 ? parts[0] : null;
    }
}
