namespace Brinefang;

public partial class FlowManager
{
    public enum EState
    {
        LoadingFrontEnd, InFrontEnd, LoadingGame, InGame, ResultsScreen, UnloadingGame,
    }
}
