namespace Brinefang;

/// <summary>One key of the save document, or some that belong together, and where their values live in the game.</summary>
sealed record SavedKey(Action<SavedValues> Write, Action<SavedValues> Apply)
{
    /// <summary>Where a value lives.</summary>
    public delegate ref T Place<T>();

    public static SavedKey Int(string name, Func<int> get, Action<int> set) => new(keys => keys.AddValue(name, get()), keys => set(keys.GetInt32(name, 0)));
    public static SavedKey Int(string name, Place<int> place) => new(keys => keys.AddValue(name, place()), keys => place() = keys.GetInt32(name, 0));

    public static SavedKey Bool(string name, Func<bool> get, Action<bool> set) =>
        new(keys => keys.AddValue(name, get()), keys => set(keys.GetBoolean(name, false)));
    public static SavedKey Bool(string name, Place<bool> place) => new(keys => keys.AddValue(name, place()), keys => place() = keys.GetBoolean(name, false));

    // Where these are absent, what the game has stays

    public static SavedKey KeptInt(string name, Place<int> place) => new(keys => keys.AddValue(name, place()), keys => place() = keys.GetInt32(name, place()));
    public static SavedKey KeptBool(string name, Place<bool> place) =>
        new(keys => keys.AddValue(name, place()), keys => place() = keys.GetBoolean(name, place()));
    public static SavedKey Text(string name, Place<string> place) =>
        new(keys => keys.AddValue(name, place()), keys => place() = keys.GetString(name, place()));

    public static SavedKey Date(string name, Place<DateTime> place) =>
        new(keys => keys.AddValue(name, place()), keys => place() = keys.GetDateTime(name, DateTime.MinValue));
    public static SavedKey PastDay(string name, Place<DateTime> place, Func<DateTime> otherwise) =>
        new(keys => keys.AddValue(name, place()), keys => place() = keys.GetPastDay(name, otherwise()));

    // Nothing in the game keeps these: a new document gets the value that they start with, any other keeps its own

    public static SavedKey Carried(string name, object start) => new(keys => keys.Carry(name, start), Nothing);

    /// <summary>What a manager keeps for itself; empty at its start.</summary>
    public static SavedKey Block(string name) => new(keys => keys.Carry(name, new Dictionary<string, object?>()), Nothing);

    public static SavedKey Block(string name, Func<Dictionary<string, object?>> save, Action<Dictionary<string, object?>> load) =>
        new(keys => keys.Put(name, save()), keys => load(keys.GetBlock(name)));

    public static void Nothing(SavedValues keys) { }
}
