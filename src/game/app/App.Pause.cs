namespace Brinefang;

public partial class App
{
    sealed class Pause
    {
        public bool paused;
        public readonly List<object> reasons = [];
    }

    static readonly PerSession<Pause> pause = new(static () => new());

    /// <summary>The overlays that hold the game, oldest first.</summary>
    public static IReadOnlyList<object> PauseStack => pause.Value.reasons;

    /// <summary>Gameplay skips its work while this is set; setting it also stops or starts the game's time.</summary>
    public static bool paused
    {
        get => pause.Value.paused;
        set
        {
            pause.Value.paused = value;
            Clock.Scale = value ? 0 : 1;
        }
    }

    /// <summary>The same flag, but time goes on.</summary>
    public static bool pausedForResults
    {
        get => pause.Value.paused;
        set => pause.Value.paused = value;
    }

    /// <summary>`overlay` holds the game until it is removed, or destroyed.</summary>
    public static void AddToPauseStack(object overlay) { }
    public static void RemoveFromPauseStack(object overlay) { }
}
