namespace Brinefang;

/// <summary>The levelled log of the game. Information and warnings are dropped, errors reach the engine's log.</summary>
public static class VelkLogger
{
    public static void LogError(string message) => Log.Error(message);
}
