using System.Reflection;
using System.Runtime.CompilerServices;

namespace Keel;

/// <summary>
/// Copies values of authored fields. Lists, arrays, tables, records and data classes are copied with all they hold;
/// texts and assets are shared; objects and components inside the copied tree become the copy's own parts.
/// </summary>
static class ValueCopier
{
    const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Dictionary<Type, FieldCopier> AuthoredOf = [];
    static readonly Dictionary<Type, Func<object, object>> CopierOf = [];
    static readonly Dictionary<Type, bool> Plain = [];

    /// <summary>What was copied so far, so that circles close and shared parts stay shared within the copy.</summary>
    static readonly Dictionary<object, object> Made = new(ReferenceEqualityComparer.Instance);

    public static void Forget() => Made.Clear();

    /// <summary>Takes all authored members of a component over to another one of its class.</summary>
    public static void TakeOver(Component from, Component to)
    {
        var type = from.GetType();
        if (!AuthoredOf.TryGetValue(type, out var fields))
        {
            var members = AuthoredMembers.Of(type).Where(member => !IsDelegate(AuthoredMembers.TypeOf(member)));
            AuthoredOf[type] = fields = new(type, members);
        }
        fields.TakeOver(from, to);
    }

    public static object? Copy(object? value)
    {
        if (value is null or string or Asset) return value;
        if (value is EngineObject part) return part.twin ? part.twin : part;
        if (Made.TryGetValue(value, out var made)) return made;
        if (!CopierOf.TryGetValue(value.GetType(), out var copy)) CopierOf[value.GetType()] = copy = CopierFor(value.GetType());
        return copy(value);
    }

    static T Copy<T>(T value) => (T)Copy((object?)value)!;

    // Short ways for what most fields hold.

    static T? CopyPart<T>(T? value) where T : EngineObject =>
        ReferenceEquals(value, null) || ReferenceEquals(value.twin, null) ? value : (T)value.twin;

    static T[]? CopyPlainArray<T>(T[]? value) => value is null or [] ? value : (T[])value.Clone();
    static List<T>? CopyPlainList<T>(List<T>? value) => value is null ? null : new List<T>(value);

    /// <summary>The method that takes a value of this type and returns its copy; none for values that need no copy.</summary>
    public static MethodInfo? MethodFor(Type type)
    {
        if (IsPlain(type) || IsDelegate(type)) return null;
        if (type.IsSubclassOf(typeof(EngineObject))) return Generic(nameof(CopyPart), type);
        if (type.IsSZArray && IsPlain(type.GetElementType()!)) return Generic(nameof(CopyPlainArray), type.GetElementType()!);
        if (IsA(typeof(List<>), type) && IsPlain(type.GenericTypeArguments[0]))
            return Generic(nameof(CopyPlainList), type.GenericTypeArguments);
        return CopyAny.MakeGenericMethod(type);
    }

    static readonly MethodInfo CopyAny = ((Func<int, int>)Copy<int>).Method.GetGenericMethodDefinition();

    static Func<object, object> CopierFor(Type type)
    {
        if (IsPlain(type) || IsDelegate(type)) return static value => value;
        if (type.IsArray) return Copier(nameof(CopyArray), type.GetElementType()!);
        if (IsA(typeof(List<>), type)) return Copier(nameof(CopyList), type.GenericTypeArguments);
        if (IsA(typeof(HashSet<>), type)) return Copier(nameof(CopySet), type.GenericTypeArguments);
        if (IsA(typeof(Dictionary<,>), type)) return Copier(nameof(CopyTable), type.GenericTypeArguments);
        return IsSystemService(type) ? static value => value : DataCopier(type);
    }

    /// <summary>Dates, cultures, patterns and the like: nothing in them belongs to one owner.</summary>
    static bool IsSystemService(Type type) =>
        !type.IsValueType && type.Namespace is { } space && space.StartsWith("System") && !space.StartsWith("System.Collections");

    static bool IsA(Type generic, Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == generic;

    static MethodInfo Generic(string name, params Type[] of) =>
        typeof(ValueCopier).GetMethod(name, BindingFlags.Static | BindingFlags.NonPublic)!.MakeGenericMethod(of);

    static Func<object, object> Copier(string name, params Type[] of) => Generic(name, of).CreateDelegate<Func<object, object>>();

    static object CopyArray<T>(object value)
    {
        var copy = (Array)((Array)value).Clone();
        Made[value] = copy;
        if (!IsPlain(typeof(T)) && copy is T[] items)
            for (var i = 0; i < items.Length; i++) items[i] = Copy(items[i]);
        return copy;
    }

    static object CopyList<T>(object value)
    {
        var items = (List<T>)value;
        if (IsPlain(typeof(T))) return Made[value] = new List<T>(items);
        var copy = new List<T>(items.Count);
        Made[value] = copy;
        foreach (var item in items) copy.Add(Copy(item));
        return copy;
    }

    static object CopySet<T>(object value)
    {
        var items = (HashSet<T>)value;
        var copy = new HashSet<T>(items.Count, items.Comparer);
        Made[value] = copy;
        foreach (var item in items) copy.Add(Copy(item));
        return copy;
    }

    static object CopyTable<K, V>(object value) where K : notnull
    {
        var items = (Dictionary<K, V>)value;
        var copy = new Dictionary<K, V>(items.Count, items.Comparer);
        Made[value] = copy;
        foreach (var (key, item) in items) copy.Add(Copy(key), Copy(item));
        return copy;
    }

    /// <summary>
    /// Records and data classes take over all fields. Subscribers stay behind; other delegates, too, where a constructor
    /// without parameters sets them anew.
    /// </summary>
    static Func<object, object> DataCopier(Type type)
    {
        var constructor = type.GetConstructor(Type.EmptyTypes);
        var fields = new FieldCopier(type, Fields(type).Where(field =>
            !IsDelegate(field.FieldType) || (constructor is null && field.DeclaringType!.GetEvent(field.Name, Declared) is null)));
        return value =>
        {
            var copy = constructor is null ? RuntimeHelpers.GetUninitializedObject(type) : constructor.Invoke(null);
            Made[value] = copy;
            fields.TakeOver(value, copy);
            return copy;
        };
    }

    static bool IsDelegate(Type type) => type.IsSubclassOf(typeof(Delegate));

    static IEnumerable<FieldInfo> Fields(Type type)
    {
        for (var at = type; at is not null; at = at.BaseType)
            foreach (var field in at.GetFields(Declared)) yield return field;
    }

    /// <summary>Values without anything inside that a copy would need for itself.</summary>
    static bool IsPlain(Type type)
    {
        if (type.IsPrimitive || type.IsEnum || type == typeof(string) || type.IsPointer) return true;
        if (type.IsSubclassOf(typeof(Asset)) || type.IsAssignableTo(typeof(MemberInfo))) return true;
        if (!type.IsValueType) return false;
        if (Plain.TryGetValue(type, out var known)) return known;
        return Plain[type] = Fields(type).All(field => IsPlain(field.FieldType));
    }
}
