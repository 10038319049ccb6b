using System.Collections.Concurrent;
using System.Reflection;

namespace Keel;

/// <summary>
/// What authored data may set by name and copies take over: public fields, and whatever carries <see cref="AuthoredAttribute"/>.
/// </summary>
static class AuthoredMembers
{
    const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    static readonly ConcurrentDictionary<Type, MemberInfo[]> Known = new();

    /// <summary>Fields and properties, those of base classes first, else in the order of the source.</summary>
    public static IReadOnlyList<MemberInfo> Of(Type type) => Known.GetOrAdd(type, static t => [.. Search(t).OrderByDescending(IsFirst)]);

    public static bool IsFirst(MemberInfo member) => member.GetCustomAttribute<AuthoredAttribute>() is { First: true };

    public static Type TypeOf(MemberInfo member) =>
        member is FieldInfo field ? field.FieldType : ((PropertyInfo)member).PropertyType;

    static IEnumerable<MemberInfo> Search(Type type)
    {
        if (type.BaseType is { } above)
            foreach (var member in Search(above)) yield return member;

        foreach (var field in type.GetFields(Declared))
            if (IsAuthored(field)) yield return field;
        foreach (var property in type.GetProperties(Declared))
            if (property.IsDefined(typeof(AuthoredAttribute)))
                yield return property.CanWrite ? property
                    : throw new InvalidOperationException($"{type.Name}.{property.Name} is authored but can't be set");
    }

    static bool IsAuthored(FieldInfo field) =>
        field.IsDefined(typeof(AuthoredAttribute)) ||
        (field.IsPublic && !field.IsInitOnly && !field.IsDefined(typeof(NotAuthoredAttribute)));
}
