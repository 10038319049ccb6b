using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Brinefang.Tests;

/// <summary>
/// State that changes lives in objects, so that `Engine.Reset()` brings the first moment back. A static name that the game
/// needs is marked `[PerSession]`, or reads it from a `static readonly PerSession`.
/// </summary>
public class StaticStateTests : EngineTest
{
    const BindingFlags Own = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    [Fact]
    public void No_static_field_of_the_game_can_change()
    {
        var types = typeof(App).Assembly.GetTypes().Where(type => !type.IsDefined(typeof(CompilerGeneratedAttribute)));
        var changing = types.SelectMany(Changing).ToList();
        Assert.True(changing.Count == 0,
            $"Keep these in an object, in a PerSession, or as a table that nobody can write to:\n{string.Join('\n', changing)}");
    }

    [Fact]
    public void Finds_all_kinds_of_them() =>
        Assert.Equal(["assigned", "Happened", "list", "buffer", "thing"], Changing(typeof(Sample)).Select(LastPart));

    static string LastPart(string name) => name[(name.LastIndexOf('.') + 1)..];

#pragma warning disable CS0067, CS0169, CS0414
    static class Sample
    {
        static int assigned;
        static event Action? Happened;
        static readonly List<int> list = [1];
        static readonly float[] buffer = new float[3];
        static readonly Range thing = new();

        const int Constant = 1;
        static readonly float[] table = [0, 1];
        static readonly IReadOnlyList<string> names = ["a"];
        static readonly PerSession<int> wrapped = new();
        static int Property => wrapped.Value;
    }
#pragma warning restore

    static IEnumerable<string> Changing(Type type) =>
        type.GetFields(Own | BindingFlags.Static).Where(CanChange).Select(field => $"{type}.{field.Name}");

    static bool CanChange(FieldInfo field) =>
        field.IsInitOnly
            ? IsOpenCollection(field.FieldType) || HasOpenFields(field.FieldType) || IsBuffer(field)
            : !field.IsLiteral;

    /// <summary>Anyone who sees it can fill and empty it.</summary>
    static bool IsOpenCollection(Type type) =>
        !type.IsArray && type.IsAssignableTo(typeof(IEnumerable)) && type.GetMethod("Clear", []) is not null;

    /// <summary>An object of ours whose fields can be set.</summary>
    static bool HasOpenFields(Type type) => type.IsClass && IsOurs(type) && !IsPerSession(type)
        && (type.GetFields(Own | BindingFlags.Instance).Any(field => !field.IsInitOnly) || HasOpenFields(type.BaseType!));

    static bool IsOurs(Type type) => type.Assembly == typeof(App).Assembly || type.Assembly == typeof(Engine).Assembly;
    static bool IsPerSession(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(PerSession<>);

    /// <summary>An array that holds nothing yet is there to be written into; others are tables.</summary>
    static bool IsBuffer(FieldInfo field) => field.FieldType.IsArray && !field.DeclaringType!.ContainsGenericParameters
        && field.GetValue(null) is Array { Length: > 0 } array && array.Cast<object?>().All(IsNothing);

    static bool IsNothing(object? item) =>
        item is null || item is ValueType && item.Equals(RuntimeHelpers.GetUninitializedObject(item.GetType()));
}
