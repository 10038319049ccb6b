namespace Brinefang;

public partial class GameCamera
{
    public enum State
    {
        /// <summary>Follows the shark and looks where it swims.</summary>
        ahead,
        playerFixed,

        /// <summary>Shows the bosses near the shark, too.</summary>
        distributed,
        megaBreach, intro, cinematic, cinematicPaused,
    }
}

/// <summary>Moves the game camera by itself for a while.</summary>
public interface ICameraCustomControl : IComponent
{
    void OnUpdate();
}
