using System.Globalization;

namespace Brinefang;

/// <summary>Values as the document keeps them: dates and long numbers as decimal text, so that they come back exactly.</summary>
public partial class PersistencePopulation
{
    PersistenceData? mDataToWriteTo, mDataToLoadFrom;

    void AddValue(string key, int value) => Put(key, value);
    void AddValue(string key, bool value) => Put(key, value);
    void AddValue(string key, float value) => Put(key, value);
    void AddValue(string key, string? value) => Put(key, value);
    void AddValue(string key, long value) => Put(key, value.ToString(CultureInfo.InvariantCulture));
    void AddValue(string key, DateTime value) => AddValue(key, value.Ticks);

    void Put(string key, object? value) => mDataToWriteTo![key] = value;
    object? Take(string key) => mDataToLoadFrom![key];

    int GetInt32(string key, int otherwise)
    {
        var value = Take(key) ?? otherwise;
        try { return Convert.ToInt32(value, CultureInfo.InvariantCulture); }
        catch (OverflowException e)
        {
            Log.Error($"Caught overflow exception while trying to GetInt32 on key: {key}: {e.Message}");
            return Convert.ToDouble(value, CultureInfo.InvariantCulture) > 0 ? int.MaxValue : int.MinValue;
        }
    }

    bool GetBoolean(string key, bool otherwise) => Convert.ToBoolean(Take(key) ?? otherwise, CultureInfo.InvariantCulture);
    float GetFloat(string key, float otherwise) => (float)Convert.ToDouble(Take(key) ?? otherwise, CultureInfo.InvariantCulture);
    string GetString(string key, string otherwise) => Convert.ToString(Take(key) ?? otherwise, CultureInfo.InvariantCulture)!;
    long GetLong(string key, long otherwise) => Convert.ToInt64(Take(key) ?? otherwise, CultureInfo.InvariantCulture);
    DateTime GetDateTime(string key, DateTime otherwise) => new(GetLong(key, otherwise.Ticks));

    /// <summary>One key of the document, and where its value lives in the game.</summary>
    sealed record Key(Action<PersistencePopulation> Write, Action<PersistencePopulation> Apply);

    /// <summary>Where a value lives.</summary>
    delegate ref T Place<T>();

    static Key Int(string name, Func<int> get, Action<int> set) => new(keys => keys.AddValue(name, get()), keys => set(keys.GetInt32(name, 0)));
    static Key Int(string name, Place<int> place) => new(keys => keys.AddValue(name, place()), keys => place() = keys.GetInt32(name, 0));

    static Key Bool(string name, Func<bool> get, Action<bool> set) =>
        new(keys => keys.AddValue(name, get()), keys => set(keys.GetBoolean(name, false)));
    static Key Bool(string name, Place<bool> place) => new(keys => keys.AddValue(name, place()), keys => place() = keys.GetBoolean(name, false));

    // Where these are absent, what the game has stays

    static Key KeptInt(string name, Place<int> place) => new(keys => keys.AddValue(name, place()), keys => place() = keys.GetInt32(name, place()));
    static Key KeptBool(string name, Place<bool> place) =>
        new(keys => keys.AddValue(name, place()), keys => place() = keys.GetBoolean(name, place()));
    static Key Text(string name, Place<string> place) =>
        new(keys => keys.AddValue(name, place()), keys => place() = keys.GetString(name, place()));

    static Key Date(string name, Place<DateTime> place) =>
        new(keys => keys.AddValue(name, place()), keys => place() = keys.GetDateTime(name, DateTime.MinValue));
    static Key PastDay(string name, Place<DateTime> place, Func<DateTime> otherwise) =>
        new(keys => keys.AddValue(name, place()), keys => place() = keys.GetPastDay(name, otherwise()));

    // Nobody keeps these yet: a new document gets the value that they start with, any other keeps its own

    static Key Carried(string name, object start) => new(keys => keys.Carry(name, start), Nothing);
    static Key CarriedDate(string name, Func<DateTime> start) =>
        new(keys => keys.Carry(name, start().Ticks.ToString(CultureInfo.InvariantCulture)), Nothing);

    /// <summary>What a manager keeps for itself; empty at its start.</summary>
    static Key Block(string name) => new(keys => keys.Carry(name, new Dictionary<string, object?>()), Nothing);

    static Key Block(string name, Func<Dictionary<string, object?>> save, Action<Dictionary<string, object?>> load) =>
        new(keys => keys.Put(name, save()), keys => load(keys.GetBlock(name)));

    /// <summary>Empty where there is none, and where something else stands.</summary>
    Dictionary<string, object?> GetBlock(string key)
    {
        if (Take(key) is not { } value) return [];
        if (value is Dictionary<string, object?> block) return block;
        Log.Error($"{key} in the save is no block but {value}; it starts empty");
        return [];
    }

    void Carry(string key, object start)
    {
        if (mDataToWriteTo![key] is null) Put(key, start);
    }

    void CarryEach(string key, int count)
    {
        for (var i = 0; i < count; i++) Carry($"{key}{i}", 0);
    }

    /// <summary>A day that lies in the future, by a clock that was set wrong, becomes today.</summary>
    DateTime GetPastDay(string key, DateTime otherwise)
    {
        var day = GetDateTime(key, otherwise);
        return day > Today ? Today : day;
    }

    static DateTime Today => Clock.Now.Date;
}
