namespace Keel;

/// <summary>Small typed values that outlive the program. In memory only until the program names a file.</summary>
public static class Preferences
{
    public static bool Has(string key) => throw new NotImplementedException();
    public static int GetInt(string key, int otherwise = 0) => throw new NotImplementedException();
    public static float GetFloat(string key, float otherwise = 0) => throw new NotImplementedException();
    public static string GetText(string key, string otherwise = "") => throw new NotImplementedException();
    public static void Set(string key, int value) => throw new NotImplementedException();
    public static void Set(string key, float value) => throw new NotImplementedException();
    public static void Set(string key, string value) => throw new NotImplementedException();
    public static void Delete(string key) => throw new NotImplementedException();

    /// <summary>Writes beside the old file, then replaces it.</summary>
    public static void Save() => throw new NotImplementedException();

    /// <summary>Reads the file and writes there from now on. A damaged one is kept beside the new one.</summary>
    public static void Open(string path) => throw new NotImplementedException();

    internal static void Reset() { }
}
