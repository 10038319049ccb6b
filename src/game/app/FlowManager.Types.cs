namespace Brinefang;

public partial class FlowManager
{
    public enum EState
    {
        LoadingFrontEnd, InFrontEnd, LoadingGame, InGame, ResultsScreen, UnloadingGame,
    }

    /// <summary>One step of loading a run: what the loading screen says, and what to wait for; nothing means one frame.</summary>
    public sealed record LoadingStep(string Info, Func<IWait?> LoadMethod);
}
