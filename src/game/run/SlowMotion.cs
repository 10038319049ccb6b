namespace Brinefang;

/// <summary>Slow motion, and the leap that this edition only roars for.</summary>
public sealed class SlowMotion
{
    public const float MaxMegaBreachHeight = 20;

    /// <summary>Everything is slower.</summary>
    public bool m_isInSlowMotion { get; private set; }

    /// <summary>Nothing starts a leap in this edition.</summary>
    public static bool megaBreachActive => false;
    public static bool megaBreachForced => false;

    /// <summary>The shark roars, as before a leap.</summary>
    public static void StartMegaBreach(float time, bool forced, bool playRoar)
    {
        if (playRoar && GameLogic.ms_player && GameLogic.ms_player.position.Y < MaxMegaBreachHeight) GameLogic.ms_player.Cinematics.PlayRoar();
    }

    /// <summary>Each pause ends a leap. It leaves the camera alone unless that follows one.</summary>
    public static void StopMegaBreach()
    {
        Clock.Scale = 1;
        var camera = GameLogic.ms_gameCamera;
        if (!camera) return;
        if (camera.m_state == GameCamera.State.megaBreach) camera.m_state = GameCamera.State.ahead;
        if (!App.LowOrMediumDevice) SetMotionBlur(false);
    }

    /// <summary>The wolf's gold rush. Time itself slows down when the game goes on after its next pause.</summary>
    public void StartWolfSlowMotion()
    {
        if (!App.LowOrMediumDevice) SetMotionBlur(true);
        m_isInSlowMotion = true;
    }

    public void StopSlowMotion()
    {
        Clock.Scale = 1;
        SetMotionBlur(false);
        m_isInSlowMotion = false;
    }

    static void SetMotionBlur(bool on)
    {
        if (GameLogic.ms_gameCamera && GameLogic.ms_gameCamera.Get<MotionBlur>() is { } blur) blur.Enabled = on;
    }
}
