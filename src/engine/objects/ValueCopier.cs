using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Keel;

/// <summary>
/// Copies values of authored fields. Lists, arrays, tables, records and data classes are copied with all they hold;
/// texts and assets are shared; objects and components inside the copied tree become the copy's own parts.
/// </summary>
static class ValueCopier
{
    const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly Dictionary<Type, Action<object, object>> AuthoredOf = [];
    static readonly Dictionary<Type, Func<object, object>> CopierOf = [];
    static readonly Dictionary<Type, bool> Plain = [];

    /// <summary>What was copied so far, so that circles close and shared parts stay shared within the copy.</summary>
    static readonly Dictionary<object, object> Made = new(ReferenceEqualityComparer.Instance);

    public static void Forget() => Made.Clear();

    /// <summary>Takes all authored members of a component over to another one of its class.</summary>
    public static Action<object, object> Authored(Type type)
    {
        if (AuthoredOf.TryGetValue(type, out var known)) return known;
        return AuthoredOf[type] = Compile(type, AuthoredMembers.Of(type).Where(member => !IsDelegate(AuthoredMembers.TypeOf(member))));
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

    static Func<object, object> CopierFor(Type type)
    {
        if (IsPlain(type)) return static value => value;
        if (type.IsArray) return Generic(nameof(CopyArray), type.GetElementType()!);
        var kind = type.IsGenericType ? type.GetGenericTypeDefinition() : null;
        if (kind == typeof(List<>)) return Generic(nameof(CopyList), type.GenericTypeArguments);
        if (kind == typeof(HashSet<>)) return Generic(nameof(CopySet), type.GenericTypeArguments);
        if (kind == typeof(Dictionary<,>)) return Generic(nameof(CopyTable), type.GenericTypeArguments);
        return IsSystemService(type) ? static value => value : DataCopier(type);
    }

    /// <summary>Dates, cultures, patterns and the like: nothing in them belongs to one owner.</summary>
    static bool IsSystemService(Type type) =>
        !type.IsValueType && type.Namespace is { } space && space.StartsWith("System") && !space.StartsWith("System.Collections");

    static Func<object, object> Generic(string name, params Type[] of) =>
        typeof(ValueCopier).GetMethod(name, BindingFlags.Static | BindingFlags.NonPublic)!.MakeGenericMethod(of)
            .CreateDelegate<Func<object, object>>();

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
        var takeOver = Compile(type, Fields(type).Where(field =>
            !IsDelegate(field.FieldType) || (constructor is null && field.DeclaringType!.GetEvent(field.Name, Declared) is null)));
        return value =>
        {
            var copy = constructor is null ? RuntimeHelpers.GetUninitializedObject(type) : constructor.Invoke(null);
            Made[value] = copy;
            takeOver(value, copy);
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

    /// <summary>Makes `to.X = from.X` for each member, with a copy of the value where it needs one.</summary>
    static Action<object, object> Compile(Type type, IEnumerable<MemberInfo> members)
    {
        var method = new DynamicMethod($"Copy {type.Name}", null, [typeof(object), typeof(object)], typeof(ValueCopier), skipVisibility: true);
        var code = method.GetILGenerator();
        var unwrap = type.IsValueType ? OpCodes.Unbox : OpCodes.Castclass;
        foreach (var member in members)
        {
            var valueType = AuthoredMembers.TypeOf(member);
            code.Emit(OpCodes.Ldarg_1);
            code.Emit(unwrap, type);
            code.Emit(OpCodes.Ldarg_0);
            code.Emit(unwrap, type);
            Read(member);
            if (!IsPlain(valueType) && !IsDelegate(valueType))
            {
                if (valueType.IsValueType) code.Emit(OpCodes.Box, valueType);
                code.Emit(OpCodes.Call, ((Func<object?, object?>)Copy).Method);
                code.Emit(OpCodes.Unbox_Any, valueType);
            }
            Write(member);
        }
        code.Emit(OpCodes.Ret);
        return method.CreateDelegate<Action<object, object>>();

        void Read(MemberInfo member)
        {
            if (member is FieldInfo field) code.Emit(OpCodes.Ldfld, field);
            else code.Emit(OpCodes.Callvirt, ((PropertyInfo)member).GetMethod!);
        }

        void Write(MemberInfo member)
        {
            if (member is FieldInfo field) code.Emit(OpCodes.Stfld, field);
            else code.Emit(OpCodes.Callvirt, ((PropertyInfo)member).SetMethod!);
        }
    }
}
