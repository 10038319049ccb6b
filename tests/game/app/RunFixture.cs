namespace Brinefang.Tests;

/// <summary>A run that has just begun, in a world without ground. Nobody booted the game, and the flow is still loading.</summary>
public abstract class RunFixture : EngineTest
{
    protected static GameLogic Run => App.ms_gameLogic;
    protected static GameStats Stats => King._Instance._GameStats;

    protected static void Load(Action? before = null)
    {
        Scenes.Load("MainMenu");
        before?.Invoke();
        Scenes.Load("EmptyRun");
    }
}
