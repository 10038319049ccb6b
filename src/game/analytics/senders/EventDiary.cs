namespace Brinefang;

/// <summary>What the game has reported, for people to read: a line for each event in `events.txt` of the data folder.</summary>
public static partial class EventDiary
{
    const long MostBytes = 1 << 20;   // then a new file begins; the one before it stays

    static string File => Path.Combine(VelkNativeBinding.PersistentDataPath, "events.txt");

    [PerSession] static partial bool FailureIsLogged { get; set; }

    public static void Write(string eventID, OrderedDictionary<string, object?>? parameters)
    {
        try
        {
            var file = new FileInfo(File);
            if (file.Exists && file.Length > MostBytes) file.MoveTo(Path.ChangeExtension(File, "previous.txt"), overwrite: true);
            System.IO.File.AppendAllText(File, $"{Clock.Now:yyyy-MM-dd HH:mm:ss} {eventID} {SaveJson.Write(WithoutPerson(parameters))}\n");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            if (!FailureIsLogged) Log.Warning($"The diary of events can't be written: {e.GetType().Name}");
            FailureIsLogged = true;
        }
    }

    /// <summary>Who the player is stays out of files: such keys keep their places, without values.</summary>
    public static OrderedDictionary<string, object?>? WithoutPerson(OrderedDictionary<string, object?>? parameters)
    {
        if (parameters is null || !parameters.Keys.Any(IsPersonal)) return parameters;
        return new(parameters.Select(static one => IsPersonal(one.Key) ? new(one.Key, null) : one));
    }

    static bool IsPersonal(string key) => key is "VelkID" or "playerID" or "age" or "gender" or "region" or "userCountry" or "yearOfBirth" or "year_of_birth";
}
