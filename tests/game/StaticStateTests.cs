using System.Reflection;
using System.Runtime.CompilerServices;

namespace Brinefang.Tests;

public class StaticStateTests
{
    static readonly Type[] Growing =
        [typeof(List<>), typeof(Dictionary<,>), typeof(HashSet<>), typeof(Queue<>), typeof(Stack<>), typeof(SortedDictionary<,>), typeof(LinkedList<>)];

    /// <summary>
    /// State that changes would survive `Engine.Reset()`. It belongs in objects or in a `PerSession`; tables that stay as they are
    /// are declared as arrays or `IReadOnly...`.
    /// </summary>
    [Fact]
    public void No_static_field_of_the_game_can_change()
    {
        var changeable =
            from type in typeof(Player).Assembly.GetTypes()
            where !type.IsDefined(typeof(CompilerGeneratedAttribute))
            from field in type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
            where !field.IsLiteral && (!field.IsInitOnly || CanGrow(field.FieldType))
            select $"{type.FullName}.{field.Name}";
        Assert.Empty(changeable);
    }

    static bool CanGrow(Type type) => type.IsGenericType && Growing.Contains(type.GetGenericTypeDefinition());
}
