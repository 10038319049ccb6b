namespace Brinefang;

/// <summary>The first object of the game: it brings the main menu and fades away.</summary>
public partial class SplashLoader : Component
{
    public string nextScene = "MainMenu";

    protected override void OnStart() => Scenes.LoadSlowly(nextScene, beside: true);
}
