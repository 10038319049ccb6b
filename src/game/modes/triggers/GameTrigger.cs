using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

public interface IGameCondition
{
    bool IsConditionCompleted();

    /// <summary>Its trigger has had its turn.</summary>
    void Destroy() { }
}

public interface IGameAction
{
    void DoGameAction();
}

/// <summary>A step of a game event: once all conditions are met, it acts.</summary>
public sealed class GameTrigger(string sku, IGameCondition[] conditions, IGameAction[] actions)
{
    public string Sku => sku;

    public bool ConditionsCompleted() => Array.TrueForAll(conditions, static one => one.IsConditionCompleted());
    public void DoActions() => Array.ForEach(actions, static one => one.DoGameAction());
    public void Destroy() => Array.ForEach(conditions, static one => one.Destroy());

    /// <summary>A document that holds anything unknown is not read at all: half a chain would leave the player stuck.</summary>
    public static GameTrigger[] ReadAll(string name)
    {
        if (SaveJson.TryRead(Content.Text($"GameTriggers/{name}") ?? "")?.GetValueOrDefault("GameTriggers") is not List<object?> triggers)
            throw new FormatException($"GameTriggers/{name} holds no triggers");
        var conditions = new List<IGameCondition>();
        try { return [.. triggers.Select(trigger => Read(trigger as Record, conditions))]; }
        catch (FormatException)
        {
            conditions.ForEach(static one => one.Destroy());
            throw;
        }
    }

    /// <summary>Conditions listen from here on, not from their turn on: `made` knows them all.</summary>
    static GameTrigger Read(Record? trigger, List<IGameCondition> made)
    {
        if (!trigger.TryGetValue<string>("sku", out var sku)) throw new FormatException("A trigger has no 'sku'");
        var first = made.Count;
        foreach (var (kind, values) in Entries(trigger, "conditions", "conditionName"))
            made.Add(GameConditions.Kinds.TryGetValue(kind, out var make)
                ? make(new(sku, values)) : throw new FormatException($"{sku}: there is no condition '{kind}'"));
        IGameAction[] actions = [.. Entries(trigger, "actions", "actionName").Select(one =>
            GameActions.Kinds.TryGetValue(one.Kind, out var make)
                ? make(new(sku, one.Values)) : throw new FormatException($"{sku}: there is no action '{one.Kind}'"))];
        return new(sku, [.. made.Skip(first)], actions);
    }

    static IEnumerable<(string Kind, List<object?> Values)> Entries(Record? trigger, string list, string name) =>
        (trigger?.GetValueOrDefault(list) as List<object?> ?? []).OfType<Record>()
            .Select(entry => (entry.GetValueOrDefault(name) as string ?? "", entry.GetValueOrDefault("parameters") as List<object?> ?? []));
}

/// <summary>What a document says beside the name of a condition or an action, by place.</summary>
public sealed class TriggerParameters(string sku, List<object?> values)
{
    public T Need<T>(int place) where T : notnull =>
        Has<T>(place, out var value) ? value : throw new FormatException($"{sku}: parameter {place} should be of the kind {typeof(T).Name}");
    public T Get<T>(int place, T otherwise) where T : notnull => Has<T>(place, out var value) ? value : otherwise;

    bool Has<T>(int place, [System.Diagnostics.CodeAnalysis.MaybeNullWhen(false)] out T value)
    {
        value = default;
        return place < values.Count && MyExtensions.TryConvert(values[place], out value);
    }
}
