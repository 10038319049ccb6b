using System.Globalization;
using Key = System.Runtime.CompilerServices.DefaultInterpolatedStringHandler;

namespace Brinefang;

/// <summary>Values as the document keeps them: dates and long numbers as decimal text, so that they come back exactly.</summary>
sealed class SavedValues(PersistenceData document)
{
    public void AddValue(string key, int value) => document.Set(key, value);
    public void AddValue(string key, bool value) => document.Set(key, value);
    public void AddValue(string key, float value) => document.Set(key, value);
    public void AddValue(string key, string? value) => Put(key, value);
    public void AddValue(string key, long value) => Put(key, value.ToString(CultureInfo.InvariantCulture));
    public void AddValue(string key, DateTime value) => AddValue(key, value.Ticks);

    // There are thousands of keys with numbers in them: none of these becomes a text of its own

    public void AddValue(ref Key key, int value) => Add(ref key, value);
    public void AddValue(ref Key key, bool value) => Add(ref key, value);
    public void AddValue(ref Key key, float value) => Add(ref key, value);
    public void AddValue(ref Key key, string? value) => Add(ref key, value);

    void Add<T>(ref Key key, T value)
    {
        document.Set(key.Text, value);
        key.Clear();
    }

    public void Put(string key, object? value) => document[key] = value;
    object? Take(string key) => document[key];

    public int GetInt32(string key, int otherwise)
    {
        var value = Take(key) ?? otherwise;
        try { return Convert.ToInt32(value, CultureInfo.InvariantCulture); }
        catch (OverflowException e)
        {
            VelkLogger.LogError($"Caught overflow exception while trying to GetInt32 on key: {key}: {e.Message}");
            return Convert.ToDouble(value, CultureInfo.InvariantCulture) > 0 ? int.MaxValue : int.MinValue;
        }
    }

    public bool GetBoolean(string key, bool otherwise) => Convert.ToBoolean(Take(key) ?? otherwise, CultureInfo.InvariantCulture);
    public float GetFloat(string key, float otherwise) => (float)Convert.ToDouble(Take(key) ?? otherwise, CultureInfo.InvariantCulture);
    public string GetString(string key, string otherwise) => Convert.ToString(Take(key) ?? otherwise, CultureInfo.InvariantCulture)!;
    public long GetLong(string key, long otherwise) => Convert.ToInt64(Take(key) ?? otherwise, CultureInfo.InvariantCulture);
    public DateTime GetDateTime(string key, DateTime otherwise) => new(GetLong(key, otherwise.Ticks));

    /// <summary>Empty where there is none, and where something else stands.</summary>
    public Dictionary<string, object?> GetBlock(string key)
    {
        if (Take(key) is not { } value) return [];
        if (value is Dictionary<string, object?> block) return block;
        VelkLogger.LogError($"{key} in the save is no block but {value}; it starts empty");
        return [];
    }

    public void Carry(string key, object start)
    {
        if (document[key] is null) Put(key, start);
    }

    /// <summary>A day that lies in the future, by a clock that was set wrong, becomes today.</summary>
    public DateTime GetPastDay(string key, DateTime otherwise)
    {
        var day = GetDateTime(key, otherwise);
        return day > Today ? Today : day;
    }

    public static DateTime Today => Clock.Now.Date;
}
