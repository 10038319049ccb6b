/*
 * Switches the recording sign and its led, and blinks the label by a timer that advances only when
 * UpdateRecordingBlink is called.
 */
namespace Brinefang;

/// <summary>The sign that the run is being recorded.</summary>
public partial class UIHud
{
    const float m_recordingBlingDuration = 0.2f;   // seconds on, and seconds off

    public SceneObject m_recording = null!, m_recordingLed = null!;
    public Label m_recLabel = null!;

    float m_recordingBlinkTimer;

    public void ShowRecordButton(bool value) => m_recording.SetActive(value);
    public void StartRecording() => m_recordingLed.SetActive(true);

    public void ResetRecording()
    {
        m_recordingLed.SetActive(false);
        m_recLabel.Enabled = false;
        m_recordingBlinkTimer = 0;
    }

    public void UpdateRecordingBlink()
    {
        m_recordingBlinkTimer += Clock.Delta;
        if (m_recordingBlinkTimer < m_recordingBlingDuration) return;
        // Time beyond the limit is dropped: with calls 0.15 apart, the label flips every 0.3
        // seconds.
        m_recordingBlinkTimer = 0;
        m_recLabel.Enabled = !m_recLabel.Enabled;
    }
}
