using System.Collections;

namespace Brinefang;

/// <summary>
/// The makers' server that collects events. In its place stands one that refuses every session, as long as no script says otherwise;
/// then it takes all events, and the diary tells which.
/// </summary>
public partial class VadoManager
{
    const string ProfileKey = "Vado.profileId.2020", OldProfileKey = "Vado.profileId";
    const int SlowSeconds = 30, SecondsToNextLook = 2;

    [PerSession(StandInMood.Refuses)] public static partial StandInMood Mood { get; set; }

    [ScriptWords] public static IReadOnlyDictionary<string, Action> Moods { get; } = StandInMoods.Words("backend", static mood => Mood = mood);

    /// <summary>By which the server knows this device.</summary>
    public static string VadoProfileID
    {
        get => Preferences.GetText(ProfileKey, Preferences.GetText(OldProfileKey));
        set => Preferences.Set(ProfileKey, value);
    }

    public static void DeleteProfileIDs() => VadoProfileID = "";

    public bool SessionCreated { get; private set; }

    /// <summary>Answers in any case. The server may keep some of the events while it can't be reached.</summary>
    public IEnumerator StartSession(Action<bool> callback, string gameSku, string gameStartParams,
        string playerStartParams, IReadOnlyList<string> allowedEventsToBeCached)
    {
        if (Mood is StandInMood.Slow or StandInMood.Silent) yield return Wait.RealSeconds(SlowSeconds);
        SessionCreated = Mood is StandInMood.Well or StandInMood.Slow;
        callback(SessionCreated);
    }

    public void Send(string name, OrderedDictionary<string, object?>? optParams) => EventDiary.Write($"sent {name}", optParams);

    public IEnumerator WaitUntilSessionIsCreated(Action callback)
    {
        while (!SessionCreated) yield return Wait.Seconds(SecondsToNextLook);
        callback();
    }
}
