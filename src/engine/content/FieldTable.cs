/*
 * Reflects over a class once and keeps the resulting table by type, so later reads only look names
 * up. Component classes get their members from `AuthoredMembers`, other classes from
 * `DataMembers`. Each member is wrapped in an `AuthoredField`, through which values are read and
 * written whether a field or a property lies behind it.
 */
using System.Reflection;

namespace Keel;

/// <summary>The fields and properties of a class that authored data can set, by their names in the code.</summary>
sealed class FieldTable
{
    static readonly Dictionary<Type, FieldTable> Known = [];

    readonly Dictionary<string, AuthoredField> fields = [];
    readonly Type type;

    FieldTable(Type type)
    {
        this.type = type;
        var members = type.IsSubclassOf(typeof(Component)) ? AuthoredMembers.Of(type) : DataMembers(type);
        // Delegates are left out, so data that names an `Action` field gets the same mistake as an
        // unknown name.
        foreach (var member in members)
            if (!AuthoredMembers.TypeOf(member).IsSubclassOf(typeof(Delegate))) fields[member.Name] = new AuthoredField(member);
    }

    public static FieldTable Of(Type type) => Known.TryGetValue(type, out var known) ? known : Known[type] = new FieldTable(type);

    public IEnumerable<AuthoredField> All => fields.Values;

    /// <summary>
    /// Names are compared with their case: `speed` doesn't find `Speed`.
    /// </summary>
    public AuthoredField? Find(string name) => fields.GetValueOrDefault(name);

    public AuthoredField Find(string name, DataNode value) =>
        Find(name) ?? throw value.Mistake($"{type.Name} has no field \"{name}\"{Guess.Near(name, fields.Keys)}");

    /// <summary>Data classes show what they hold: public fields and properties.</summary>
    static IEnumerable<MemberInfo> DataMembers(Type type)
    {
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public))
            if (!field.IsInitOnly && !field.IsDefined(typeof(NotAuthoredAttribute))) yield return field;
        // An `init` setter counts as a public one here; an indexer is passed over because it needs
        // an argument.
        foreach (var property in type.GetProperties(BindingFlags.Instance | BindingFlags.Public))
            if (property.SetMethod is { IsPublic: true } && property.GetIndexParameters().Length == 0) yield return property;
    }
}

sealed class AuthoredField(MemberInfo member)
{
    readonly FieldInfo? field = member as FieldInfo;
    readonly PropertyInfo? property = member as PropertyInfo;

    public string Name => member.Name;
    public Type Type { get; } = AuthoredMembers.TypeOf(member);

    /// <summary>It changes other members.</summary>
    public bool First { get; } = AuthoredMembers.IsFirst(member);

    /// <summary>
    /// Null can also mean a property without a getter.
    /// </summary>
    public object? Get(object from) => field is not null ? field.GetValue(from) : property!.CanRead ? property.GetValue(from) : null;

    /// <summary>
    /// A struct has to come in boxed, and the caller must keep that box, since the change is made
    /// inside it.
    /// </summary>
    public void Set(object on, object? value)
    {
        if (field is not null) field.SetValue(on, value);
        else property!.SetValue(on, value);
    }
}
