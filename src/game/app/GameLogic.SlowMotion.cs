namespace Brinefang;

/// <summary>Slow motion, and the leap that this edition only roars for.</summary>
public partial class GameLogic
{
    public const float MaxMegaBreachHeight = 20;

    /// <summary>Nothing starts a leap in this edition.</summary>
    public static bool megaBreachActive => false;
    public static bool megaBreachForced => false;

    /// <summary>The shark roars, as before a leap.</summary>
    public static void StartMegaBreach(float time, bool forced, bool playRoar)
    {
        if (playRoar && ms_player && ms_player.position.Y < MaxMegaBreachHeight) ms_player.PlayRoar();
    }

    /// <summary>Each pause ends a leap. It leaves the camera alone unless that follows one.</summary>
    public static void StopMegaBreach()
    {
        Clock.Scale = 1;
        if (!ms_gameCamera) return;
        if (ms_gameCamera.m_state == GameCamera.State.megaBreach) ms_gameCamera.m_state = GameCamera.State.ahead;
        if (!App.LowOrMediumDevice) SetMotionBlur(false);
    }

    /// <summary>The wolf's gold rush. Time itself slows down when the game goes on after its next pause.</summary>
    public static void StartWolfSlowMotion()
    {
        if (!App.LowOrMediumDevice) SetMotionBlur(true);
        run.Value.isInSlowMotion = true;
    }

    public static void StopSlowMotion()
    {
        Clock.Scale = 1;
        SetMotionBlur(false);
        run.Value.isInSlowMotion = false;
    }

    static void SetMotionBlur(bool on)
    {
        if (ms_gameCamera && ms_gameCamera.Get<MotionBlur>() is { } blur) blur.Enabled = on;
    }
}
