/*
 * Presents one property of an engine object as a Vector4, so that a tween can blend numbers,
 * vectors and colours alike. TryBind checks the property and stores it with its object; the first
 * use of Value then has Connect build a reader and a writer, and later uses go straight through
 * them. TweenValue brings authored start and end values into the same four parts.
 */
using System.Numerics;
using System.Reflection;

namespace Keel;

/// <summary>
/// A number, vector or colour that authored data names: "LocalScale" for the object's own, "Menu/Title.Color" for that of
/// another one. Copies mean their own part of the tree.
/// </summary>
public sealed class AnimatedValue
{
    const BindingFlags Anywhere = BindingFlags.Instance | BindingFlags.Public;

    EngineObject? target;
    PropertyInfo? property;
    Func<Vector4>? get;
    Action<Vector4>? set;

    public Vector4 Value
    {
        get
        {
            if (get is null) Connect();
            return get!();
        }
        set
        {
            if (set is null) Connect();
            set!(value);
        }
    }

    /// <summary>
    /// False leaves an earlier binding untouched. The type check matters later: Connect takes
    /// whatever is none of its first four types for a Vector4.
    /// </summary>
    internal bool TryBind(EngineObject owner, string name)
    {
        if (owner.GetType().GetProperty(name, Anywhere) is not { CanRead: true, CanWrite: true } found) return false;
        if (found.PropertyType != typeof(float) && found.PropertyType != typeof(Vector2) && found.PropertyType != typeof(Vector3) &&
            found.PropertyType != typeof(Vector4) && found.PropertyType != typeof(Color)) return false;
        (target, property) = (owner, found);
        return true;
    }

    /// <summary>
    /// A float fills all four parts and is read back from X, so 0.5 travels as (0.5, 0.5, 0.5,
    /// 0.5). Shorter vectors are padded with 0, and the padding is dropped on writing.
    /// </summary>
    void Connect()
    {
        if (property is null) throw new InvalidOperationException("No value is named here");
        if (property.PropertyType == typeof(float)) Connect<float>(static v => new Vector4(v), static v => v.X);
        else if (property.PropertyType == typeof(Vector2)) Connect<Vector2>(static v => new Vector4(v, 0, 0), static v => new Vector2(v.X, v.Y));
        else if (property.PropertyType == typeof(Vector3)) Connect<Vector3>(static v => new Vector4(v, 0), static v => new Vector3(v.X, v.Y, v.Z));
        else if (property.PropertyType == typeof(Color)) Connect<Color>(static v => v.Vector, static v => new Color(v.X, v.Y, v.Z, v.W));
        else Connect<Vector4>(static v => v, static v => v);
    }

    void Connect<T>(Func<T, Vector4> widen, Func<Vector4, T> narrow)
    {
        // Typed delegates bound to the target spare each frame the reflection call and the boxing
        // of its value.
        var read = property!.GetMethod!.CreateDelegate<Func<T>>(target);
        var write = property.SetMethod!.CreateDelegate<Action<T>>(target);
        get = () => widen(read());
        set = value => write(narrow(value));
    }
}

/// <summary>Where a tween starts or ends, for whatever it moves: one number (for all parts), a list of up to four, or a colour.</summary>
public readonly record struct TweenValue(Vector4 Value)
{
    /// <summary>
    /// The number 2 gives (2, 2, 2, 2), but the list [1, 2] gives (1, 2, 0, 0): parts left out are
    /// 0, not kept as they were. An empty list is refused.
    /// </summary>
    internal static object Read(DataNode node)
    {
        if (node.Kind == DataKind.Number) return new TweenValue(new Vector4((float)node.Number));
        if (node.Text is not null) return new TweenValue(((Color)ValueReader.Colour(node)).Vector);
        if (node.Items.Count is 0 or > 4 || node.Items.Any(static item => item.Kind != DataKind.Number))
            throw ValueReader.Expected(node, "a number, a list of up to 4 numbers, or a colour");
        return new TweenValue(new Vector4(Part(0), Part(1), Part(2), Part(3)));

        float Part(int i) => i < node.Items.Count ? (float)node.Items[i].Number : 0;
    }
}
