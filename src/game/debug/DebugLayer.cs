/*
 * Averages the picture rate over a batch of frames, then writes it out with the memory in use and
 * the player's state.
 */
namespace Brinefang;

/// <summary>Figures over everything, for developers; F1 shows and hides them.</summary>
public sealed class DebugLayer : Component
{
    public UiCanvas m_canvas = null!;
    public RichLabel m_figures = null!;

    readonly RollingAverage picturesPerSecond = new();

    protected override void OnCreate() => Object.StayOnLoad();

    protected override void OnUpdate()
    {
        if (Input.Pressed(Key.F1)) m_canvas.Object.SetActive(!m_canvas.Object.ActiveSelf);
        picturesPerSecond.AddSample(1 / Device.PictureSeconds);
        // A step of 0.02 makes a batch of 50 samples; the reset below starts the next one afresh.
        if (picturesPerSecond.NumSamples < 1 / Clock.Step) return;
        m_figures.Text = $"{picturesPerSecond.Average:0} pictures a second\n{Environment.WorkingSet >> 20} MB\n{OfShark()}";
        picturesPerSecond.Reset();
    }

    /// <summary>
    /// Empty while there is no player.
    /// </summary>
    static string OfShark() => GameLogic.ms_player is { } shark && shark ? $"X: {shark.position.X:F1}\nY: {shark.position.Y:F1}\nHealth: {shark.healthPower:N0}/{shark.healthPowerMax:N0}" : "";
}
