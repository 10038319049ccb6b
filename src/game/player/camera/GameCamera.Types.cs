namespace Brinefang;

public partial class GameCamera
{
    public enum State
    {
        ahead, playerFixed, distributed, megaBreach, intro, cinematic, cinematicPaused,
    }
}
