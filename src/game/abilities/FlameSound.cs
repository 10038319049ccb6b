namespace Brinefang;

/// <summary>The sound of a power at work, such as the roar of a flame: the deeper in the sea, the lower.</summary>
public sealed class FlameSound : Component
{
    const float Deepest = -260, Span = 300;   // units
    const float InAir = 0.2f;

    SoundSource source = null!;

    protected override void OnCreate() => source = Get<SoundSource>()!;

    protected override void OnEnable()
    {
        if (App.ms_soundPlayer && !App.ms_soundPlayer.IsSoundMuted) source.Play();
    }

    protected override void OnDisable() => source.Stop();

    protected override void OnUpdate()
    {
        Signals.KeepToRun(source);
        if (!App.paused) source.Pitch = Pitch(Transform.Position.Y);
    }

    public static float Pitch(float height) =>
        0.6f + 0.8f * Math.Clamp((height - Deepest) / Span, 0, 1) + (height > GameLogic.WaterHeight ? InAir : 0);
}
