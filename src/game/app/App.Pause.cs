namespace Brinefang;

/// <summary>Overlays hold the game while they are open: the first one stops its time, the last one lets it go on.</summary>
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

    /// <summary>Gameplay skips its work while this is set. Setting it also stops the game's time, or lets it go on.</summary>
    public static bool paused
    {
        get => pause.Value.paused;
        set
        {
            pausedForResults = value;
            Clock.Scale = value ? 0 : ms_gameLogic && GameLogic.m_isInSlowMotion ? 0.5f : 1;
        }
    }

    /// <summary>The same flag, but the game's time goes on.</summary>
    public static bool pausedForResults
    {
        get => pause.Value.paused;
        set
        {
            if (value && ms_gameLogic) GameLogic.StopMegaBreach();
            pause.Value.paused = value;
        }
    }

    /// <summary>`overlay` holds the game until it is removed or, if it is an object or component, destroyed.</summary>
    public static void AddToPauseStack(object? overlay)
    {
        if (!Alive(overlay))
        {
            VelkLogger.LogError("Attempting to add a null object to the pause stack!");
            return;
        }
        var reasons = pause.Value.reasons;
        if (reasons.Contains(overlay)) return;
        reasons.Add(overlay);
        if (reasons.Count == 1) paused = true;
    }

    public static void RemoveFromPauseStack(object? overlay)
    {
        if (overlay is null) return;
        var reasons = pause.Value.reasons;
        if (reasons.Remove(overlay) && reasons.Count == 0) paused = false;
    }

    /// <summary>An overlay that was destroyed holds the game no longer.</summary>
    static void SweepPauseStack()
    {
        var reasons = pause.Value.reasons;
        for (var i = reasons.Count - 1; i >= 0; i--)
            if (!Alive(reasons[i])) RemoveFromPauseStack(reasons[i]);
    }
}
