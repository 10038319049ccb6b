using System.Globalization;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>
/// Finds the group of players that this one is in, for adverts. A document lists the groups, the best first, each with
/// conditions like "progression": "&gt;=16"; those under "Control" say whether an advert may come now.
/// </summary>
public sealed class AdSegmentationManager
{
    sealed record Condition(string Name, string Operator, int Value, bool IsFilter)
    {
        public bool Valid(int value) => Operator switch
        {
            "=" => value == Value,
            "!=" => value != Value,
            "<" => value < Value,
            ">" => value > Value,
            "<=" => value <= Value,
            ">=" => value >= Value,
            _ => false,
        };
    }

    readonly List<(string Name, Condition[] Conditions)> Tiers = [];

    /// <summary>What is known of the player.</summary>
    public Dictionary<string, int> Dimensions { get; } = [];

    /// <summary>A group that can't be read costs one line of the log, and the others stay.</summary>
    public void UpdateConfiguration(string jsonData)
    {
        Tiers.Clear();
        if ((SaveJson.TryRead(jsonData)?.GetValueOrDefault("AdConfiguration") as Record)?.GetValueOrDefault("Tiers") is not List<object?> tiers)
        {
            VelkLogger.LogError("Cannot update AdSegmentationManager: there are no tiers");
            return;
        }
        foreach (var data in tiers)
            if (data is Record tier && tier.GetValueOrDefault("Name") is string name && tier.GetValueOrDefault("Control") is null or Record)
                Tiers.Add((name, [.. Read(tier, isFilter: true), .. Read(tier.GetValueOrDefault("Control") as Record ?? [], isFilter: false)]));
            else VelkLogger.LogError($"Cannot create tier from data {SaveJson.Write(data)}");
    }

    static IEnumerable<Condition> Read(Record conditions, bool isFilter)
    {
        foreach (var (name, written) in conditions)
        {
            if (isFilter && name is "Name" or "Control") continue;
            if (written is not string text)
            {
                VelkLogger.LogError($"Cannot create dimension {name} from data {written}");
                continue;
            }
            var value = text.TrimStart('!', '<', '=', '>');
            yield return new(name, text[..^value.Length],
                int.TryParse(value, NumberStyles.Number, CultureInfo.InvariantCulture, out var number) ? number : 0, isFilter);
        }
    }

    /// <summary>Null where there is none, and while the controls of the player's own group say no.</summary>
    public string? GetPlayerTier()
    {
        foreach (var (name, conditions) in Tiers)
        {
            if (Array.TrueForAll(conditions, IsMet)) return name;
            if (Array.TrueForAll(conditions, one => IsMet(one) || (!one.IsFilter && Dimensions.ContainsKey(one.Name)))) return null;
        }
        return null;
    }

    bool IsMet(Condition condition) => Dimensions.TryGetValue(condition.Name, out int value) && condition.Valid(value);
}
