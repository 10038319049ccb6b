/*
 * Converts parsed nodes into the values that fields of the code hold. Read chooses by the wanted
 * type: plain values first, then references, shared assets, collections and at last records. A
 * record passes through Record, Unfinished and Fill, which calls Read again for its fields, so
 * nested data takes the same path with the same Place. Unreadable values throw a ContentException;
 * Fill, Items, Table and MaterialLook catch it per entry, so that one mistake does not cost the
 * neighbours.
 */
using System.Collections;
using System.Numerics;
using System.Reflection;

namespace Keel;

/// <summary>Where an authored value stands: the object that holds it, and the root of the tree that its file describes.</summary>
readonly record struct Place(SceneObject? Holder, SceneObject? Root);

/// <summary>Turns authored values into what a field of the code holds.</summary>
static class ValueReader
{
    /// <summary>
    /// Looked up by exact type. A Quaternion is written as Euler angles and read by the Vector3
    /// entry, which is fetched only when the reader runs, after the table is complete.
    /// </summary>
    static readonly Dictionary<Type, Func<DataNode, object>> Simple = new()
    {
        [typeof(string)] = node => node.Text ?? throw Expected(node, "a text"),
        [typeof(bool)] = node => node.Kind == DataKind.Flag ? node.Flag : throw Expected(node, "true or false"),
        [typeof(float)] = node => (float)Number(node),
        [typeof(double)] = node => Number(node),
        [typeof(Vector2)] = node => Numbers(node, 2) is var v ? new Vector2(v[0], v[1]) : default,
        [typeof(Vector3)] = node => Numbers(node, 3) is var v ? new Vector3(v[0], v[1], v[2]) : default,
        [typeof(Vector4)] = node => Numbers(node, 4) is var v ? new Vector4(v[0], v[1], v[2], v[3]) : default,
        [typeof(Quaternion)] = node => Maths.FromEuler((Vector3)Simple![typeof(Vector3)](node)),
        [typeof(Color)] = Colour,
        [typeof(Curve)] = Curve.Read,
        [typeof(TweenValue)] = TweenValue.Read,
        [typeof(MaterialValues)] = MaterialLook,
    };

    /// <summary>Sets the fields of a component or data object that a record names; a mistake leaves its field as it was.</summary>
    public static void Fill(object target, DataNode record, Place place, Func<string, DataNode, bool>? skip = null)
    {
        var table = FieldTable.Of(target.GetType());
        foreach (var (name, value) in record.Fields)
        {
            // Skipped names are not looked up in the field table, so words that are no fields,
            // such as "remove", must be skipped here to avoid a mistake.
            if (skip is not null && skip(name, value)) continue;
            Mistakes.Catch(value, () =>
            {
                // An entry that the lookup by its own name does not return is a duplicate: it is
                // reported and not set.
                if (record[name] != value) throw value.Mistake($"\"{name}\" is given twice");
                var field = table.Find(name, value);
                // Only a record receives the present value, to change it rather than start anew.
                // The result is set even then, because a struct comes boxed as a copy and a class
                // with constructor values is built again.
                field.Set(target, Read(value, field.Type, place, value.Kind == DataKind.Record ? field.Get(target) : null));
            });
        }
    }

    /// <summary>Lets a finished component or record judge its own values.</summary>
    public static void Check(object read, DataNode node)
    {
        if (read is not IChecked judge) return;
        foreach (var mistake in judge.Mistakes()) Mistakes.Add(node.Mistake(mistake));
    }

    /// <summary>A record changes the `present` value where there is one; everything else replaces it.</summary>
    public static object? Read(DataNode node, Type type, Place place, object? present = null)
    {
        // This must come before the test for primitives: float, double and bool are primitive too,
        // and WholeNumber would refuse 0.5 or true.
        if (Simple.TryGetValue(type, out var simple)) return simple(node);
        if (Nullable.GetUnderlyingType(type) is { } inner) return node.Kind == DataKind.Nothing ? null : Read(node, inner, place, present);
        if (type.IsEnum) return Choice(node, type);
        if (type.IsPrimitive) return WholeNumber(node, type);

        if (type == typeof(SceneObject) || type == typeof(Transform) || type.IsAssignableTo(typeof(IComponent))) return References.Find(node, type, place);
        if (type.IsSubclassOf(typeof(HandlerBase))) return References.Wire(node, type, place);
        if (type == typeof(AnimatedValue)) return References.Animated(node, place);
        // An asset written out as a record is not looked up by path; it falls through to Record
        // and is built in place.
        if (type.IsSubclassOf(typeof(Asset)) && node.Kind != DataKind.Record) return SharedAsset(node, type);

        if (type.IsArray) return Items(node, type.GetElementType()!, place);
        if (type.IsAssignableTo(typeof(IEnumerable)) && type.GenericTypeArguments.Length == 2) return Table(node, type, place, present as IDictionary);
        if (type.IsAssignableTo(typeof(IEnumerable)) && type.GenericTypeArguments.Length == 1)
        {
            var items = Items(node, type.GenericTypeArguments[0], place);
            // An array already serves as IReadOnlyList<T> and is returned as it is. A List<T> is
            // built by its constructor from the array. Either way the present items are replaced,
            // not extended.
            return type.IsInstanceOfType(items) ? items : Activator.CreateInstance(type, items);
        }
        return Record(node, type, place, present);
    }

    /// <summary>A data object, or what the recipe that stands in its place builds.</summary>
    public static object Record(DataNode node, Type expected, Place place, object? present = null) =>
        Finished(Unfinished(Content.WithBase(node), expected, place, present), expected);

    /// <summary>
    /// What is not of the expected type must be a recipe, as WaysTo offers nothing else. The cast
    /// to IRecipe&lt;object&gt; relies on variance, which does not cover value types; WaysTo
    /// therefore offers no recipe for them.
    /// </summary>
    public static object Finished(object read, Type expected) => expected.IsInstanceOfType(read) ? read : ((IRecipe<object>)read).Build();

    /// <summary>With "type" a record may be of a class below the expected one, or a recipe for it that is still to be built.</summary>
    public static object Unfinished(DataNode node, Type expected, Place place, object? present = null, Action<object>? made = null)
    {
        if (node.Kind != DataKind.Record) throw Expected(node, $"a record {{...}} with the fields of {expected.Name}");
        // In a concrete class with a field called "type" the word is an ordinary value, and the
        // class can't be chosen by it. For an abstract class it always names the class.
        var named = expected.IsAbstract || FieldTable.Of(expected).Find("type") is null ? node["type"] : null;
        if (named is null && expected.IsAbstract) throw node.Mistake($"say which {expected.Name} this is: \"type\": \"...\"");
        var type = named is null ? expected : ClassNames.Find(named, WaysTo(expected));

        var constructor = ConstructorWithValues(type);
        // Classes with constructor values are built anew, taking what the record omits from the
        // present object. Others are changed in place if the class is exactly the same; naming a
        // different class starts from an empty object.
        var result = constructor is not null ? Construct(constructor, node, place, present)
            : present is not null && present.GetType() == type ? present
            : Activator.CreateInstance(type)!;
        // Runs before Fill, so the receiver gets an object whose remaining fields are still to be
        // read. A recipe is not handed over, since it is not the expected object.
        if (expected.IsInstanceOfType(result)) made?.Invoke(result);

        var given = constructor?.GetParameters() ?? [];
        // The class name and the values already passed to the constructor are left out, or Fill
        // would look for a field "type" and read the arguments a second time.
        Fill(result, node, place, (name, value) => value == named || Array.Exists(given, parameter => parameter.Name == name));
        Check(result, node);
        return result;
    }

    /// <summary>What can stand where a type is asked for.</summary>
    public static Type[] WaysTo(Type type) => type.IsValueType ? [type] : [type, typeof(IRecipe<>).MakeGenericType(type)];

    /// <summary>None for classes that can be made empty and filled then.</summary>
    static ConstructorInfo? ConstructorWithValues(Type type)
    {
        // A struct may have no declared empty constructor and still be creatable empty, so one
        // with settable fields counts as such. The others use their longest public constructor.
        if (type.GetConstructor(Type.EmptyTypes) is not null || (type.IsValueType && FieldTable.Of(type).All.Any())) return null;
        return type.GetConstructors().MaxBy(static one => one.GetParameters().Length);
    }

    /// <summary>Records name the values of their constructor like their properties.</summary>
    static object Construct(ConstructorInfo constructor, DataNode node, Place place, object? present)
    {
        return constructor.Invoke(constructor.GetParameters().Select(Argument).ToArray());

        object? Argument(ParameterInfo parameter)
        {
            var name = parameter.Name!;
            // The record comes first, then the present object, then the parameter's default.
            // Nothing catches a mistake here, so one bad argument fails the whole record, unlike a
            // bad field in Fill.
            if (node[name] is { } given) return Read(given, parameter.ParameterType, place);
            if (present is not null && FieldTable.Of(present.GetType()).Find(name) is { } field) return field.Get(present);
            return parameter.HasDefaultValue ? parameter.DefaultValue : throw node.Mistake($"{constructor.DeclaringType!.Name} needs \"{name}\"");
        }
    }

    /// <summary>One value stands for a list of one.</summary>
    static Array Items(DataNode node, Type type, Place place)
    {
        IReadOnlyList<DataNode> given = node.Kind == DataKind.List ? node.Items : [node];
        var items = new List<object?>(given.Count);
        // Items that fail are dropped and later ones move up: of three with a bad second, the
        // array holds two.
        foreach (var item in given) Mistakes.Catch(item, () => items.Add(Read(item, type, place)));
        var array = Array.CreateInstance(type, items.Count);   // without those that could not be read
        for (var i = 0; i < array.Length; i++) array.SetValue(items[i], i);
        return array;
    }

    static object Table(DataNode node, Type type, Place place, IDictionary? present)
    {
        if (node.Kind != DataKind.Record) throw Expected(node, "a table {...}");
        var (keyType, valueType) = (type.GenericTypeArguments[0], type.GenericTypeArguments[1]);
        if (type.IsInterface) type = typeof(Dictionary<,>).MakeGenericType(keyType, valueType);
        // A present table is amended, so keys that the record doesn't name stay. An entry under an
        // existing key is replaced whole, as Read gets no present value for it.
        var table = present ?? (IDictionary)Activator.CreateInstance(type)!;
        var given = new HashSet<string>();
        foreach (var (name, value) in node.Fields)
            Mistakes.Catch(value, () =>
            {
                // The table itself can't show duplicates, because it may already hold the key from
                // before.
                if (!given.Add(name)) throw value.Mistake($"\"{name}\" is given twice");
                table[Key(name, value, keyType)] = Read(value, valueType, place);
            });
        return table;
    }

    static object Key(string name, DataNode value, Type type)
    {
        if (type == typeof(string)) return name;
        if (type.IsEnum) return Choice(name, value, type);
        try { return Convert.ChangeType(name, type); }
        catch (FormatException) { throw value.Mistake($"expected a number as key, found \"{name}\""); }
    }

    static object Choice(DataNode node, Type type)
    {
        // Flags may be listed: names worth 1 and 4 give 5, and an empty list gives 0.
        if (node.Kind == DataKind.List && type.IsDefined(typeof(FlagsAttribute)))
            return Enum.ToObject(type, node.Items.Aggregate(0L, (sum, item) => sum | Convert.ToInt64(Choice(item, type))));
        return Choice(node.Text ?? throw Expected(node, $"a name of {type.Name}"), node, type);
    }

    static object Choice(string name, DataNode at, Type type)
    {
        // Enum.TryParse would accept "7" even where no member has that value, so text starting
        // with a digit or sign is refused first.
        var isNumber = name.Length > 0 && (char.IsAsciiDigit(name[0]) || name[0] is '-' or '+');
        if (!isNumber && Enum.TryParse(type, name, out var value)) return value;
        var names = Enum.GetNames(type);
        var guess = Guess.Near(name, names);
        throw at.Mistake($"{type.Name} has no \"{name}\"" + (guess != "" || names.Length > 12 ? guess : $"; it has {string.Join(", ", names)}"));
    }

    static double Number(DataNode node) => node.Kind == DataKind.Number ? node.Number : throw Expected(node, "a number");

    static object WholeNumber(DataNode node, Type type)
    {
        // The test keeps ChangeType from rounding 3.5 silently; 3.0 passes. A whole number that
        // doesn't fit, such as 300 for a byte, is reported below.
        if (node.Kind != DataKind.Number || node.Number != Math.Floor(node.Number)) throw Expected(node, "a whole number");
        try { return Convert.ChangeType(node.Number, type); }
        catch (OverflowException) { throw node.Mistake($"{node} is out of the range of {type.Name}"); }
    }

    /// <summary>A list, or one number for all.</summary>
    static float[] Numbers(DataNode node, int count)
    {
        // A scale of 2 thus becomes (2, 2, 2).
        if (node.Kind == DataKind.Number) return Enumerable.Repeat((float)node.Number, count).ToArray();
        if (node.Kind != DataKind.List || node.Items.Count != count) throw Expected(node, $"a list of {count} numbers");
        return node.Items.Select(item => (float)Number(item)).ToArray();
    }

    public static object Colour(DataNode node)
    {
        if (node.Text is { } text && text.StartsWith('#') && Color.TryParse(text, out var color)) return color;
        if (node.Text is { } name && name.StartsWith('@'))
            return Palette.TryGet(name, out var shared) ? shared
                : throw node.Mistake($"there is no colour \"{name}\" in ui/colors{Guess.Near(name[1..], Palette.All.Keys)}");
        // Three numbers get an alpha of 1. The test for a list matters, since Numbers alone would
        // also take a single number.
        if (node.Kind == DataKind.List && node.Items.Count is 3 or 4)   // may go beyond 1
            return Numbers(node, node.Items.Count) is var v ? new Color(v[0], v[1], v[2], v.Length == 4 ? v[3] : 1) : default;
        throw Expected(node, "a colour like \"#FF8800\" or \"#FF880080\"");
    }

    /// <summary>What a shader asks for by name: numbers, lists of them, colours, pictures by path, and keywords that are on.</summary>
    static object MaterialLook(DataNode node)
    {
        if (node.Kind != DataKind.Record) throw Expected(node, "a table {...}");
        var values = new MaterialValues();
        foreach (var (name, value) in node.Fields)
            Mistakes.Catch(value, () =>
            {
                if (value.Kind == DataKind.Flag) values.SetKeyword(name, value.Flag);
                else if (value.Kind == DataKind.Number) values.Set(name, (float)value.Number);
                else if (value.Text is { } text && !text.StartsWith('#')) values.Set(name, (Texture?)SharedAsset(value, typeof(Texture)));
                else values.Set(name, ((TweenValue)TweenValue.Read(value)).Value);
            });
        return values;
    }

    static object? SharedAsset(DataNode node, Type type)
    {
        // An explicit null clears the field, while a name left out keeps its value.
        if (node.Kind == DataKind.Nothing) return null;
        var path = node.Text ?? throw Expected(node, $"the path of a {type.Name}");
        if (Content.Load(path, type) is { } found) return found;
        throw node.Mistake(Content.Folder.At(path).Count > 0
            ? $"\"{path}\" gives no {type.Name}" : $"there is no {type.Name} \"{path}\"{Content.NearPath(path)}");
    }

    /// <summary>
    /// Returns the exception instead of throwing it, so that callers can write it after "??" or in
    /// a conditional.
    /// </summary>
    public static ContentException Expected(DataNode node, string what) => node.Mistake($"expected {what}, found {node}");
}
