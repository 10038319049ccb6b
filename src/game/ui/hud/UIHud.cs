namespace Brinefang;

/// <summary>What a run shows around the sea. It only displays; <see cref="UIHudManager"/> decides.</summary>
public sealed class UIHud : Component
{
    const float m_scoreLabelSizeDuringGoldRush = 1.25f;
    const float m_recordingBlingDuration = 0.2f;   // seconds on, and seconds off
    static readonly Color Yellow = new(1, 0.92f, 0.016f);

    public RichLabel m_score = null!, m_time = null!, m_level = null!, m_superSharksKilled = null!, m_specialWorldTime = null!;
    public UIFillBarSlider m_health = null!, m_boost = null!, m_goldRush = null!;
    public UIColorFX m_goldRushFill = null!;

    /// <summary>Fills the sign of the level from below.</summary>
    public Image m_growth = null!;
    public SceneObject? m_missionsButton, m_mapButton;

    /// <summary>The super mission has opened.</summary>
    public TweenAnimation? m_missionsPulse;

    /// <summary>The sign of the level jumps.</summary>
    public TweenAnimation m_levelUp = null!;

    /// <summary>The sign that the run is being recorded.</summary>
    public SceneObject m_recording = null!, m_recordingLed = null!;
    public Label m_recLabel = null!;

    float m_recordingBlinkTimer;
    Color scoreColor = Color.White;

    public void SetScore(int score) => m_score.Text = Texts.Number(score);

    /// <summary>It flickers in a gold rush, and stays readable.</summary>
    public void SetScoreFlash(bool on) => m_score.Color = on ? Color.White : scoreColor;

    /// <summary>Each call makes it larger, or smaller again.</summary>
    public void SetPointsLabelBigFlashing(bool on)
    {
        m_score.Color = scoreColor = on ? Yellow : Color.White;
        m_score.Transform.LocalScale *= on ? m_scoreLabelSizeDuringGoldRush : 1 / m_scoreLabelSizeDuringGoldRush;
    }

    public void SetTime(float time) => m_time.Text = FormatSeconds(time, addHoursIfNeeded: false);

    /// <summary>An hour and more starts again at 00:00 unless hours are wanted.</summary>
    public static string FormatSeconds(float elapsed, bool addHoursIfNeeded)
    {
        var seconds = (int)elapsed;
        var hours = seconds > 3599 && addHoursIfNeeded ? $"{seconds / 3600}:" : "";
        return $"{hours}{seconds % 3600 / 60:00}:{seconds % 60:00}";
    }

    /// <summary>The last seconds.</summary>
    public void StartTimeBlink()
    {
        Tween.To(m_time, () => m_time.Transform.LocalScale, scale => m_time.Transform.LocalScale = scale, new Vector3(1.5f), 0.1f)
            .Repeat(4, backAndForth: true);
        Tween.To(m_time, () => m_time.Color, color => m_time.Color = color, Yellow, 0.1f).Repeat(4, backAndForth: true);
    }

    /// <summary>What is left in a place where one can't stay; 0 hides it.</summary>
    public void SetSpecialWorldtime(float time)
    {
        m_specialWorldTime.Object.SetActive(time > 0);
        m_specialWorldTime.Text = FormatSeconds(time, addHoursIfNeeded: false);
    }

    public void SetHealthBarSize(float health)
    {
        m_health.SetSize(health);
        m_health.SetMaxValue(health);
    }

    public void SetHealth(float health) => m_health.Value = health;

    public void SetBoostBarSize(float boost)
    {
        m_boost.SetSize(boost);
        m_boost.SetMaxValue(100);
    }

    public void SetBoost(float boost) => m_boost.Value = boost;
    public void SetGoldRush(float amount) => m_goldRush.Value = amount;
    public void SetGoldRushActive(bool value) => m_goldRush.Object.SetActive(value);
    public void SetGoldRushBlink(bool value) => m_goldRushFill.brightness = value ? 0 : 1;

    /// <summary>The way to the next level, from 0 to 1.</summary>
    public void SetGrowth(float share) => m_growth.FillAmount = share;

    public void SetLevel(int value)
    {
        m_level.Text = $"{value}";
        if (King._FlowManager.State == FlowManager.EState.InGame && value > 1) m_levelUp.Play();
    }

    public void ShowMapButton(bool value)
    {
        if (m_mapButton) m_mapButton.SetActive(value);
    }

    public void ShowMissionsButton(bool value)
    {
        if (m_missionsButton) m_missionsButton.SetActive(value);
    }

    public void SetMissionButtonPulse(bool value)
    {
        if (!m_missionsPulse) return;
        if (value) m_missionsPulse.Play();
        else m_missionsPulse.Rewind();
    }

    public void SetSuperSharksKilled(int killed) => m_superSharksKilled.Text = $"{killed}";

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
        m_recordingBlinkTimer = 0;
        m_recLabel.Enabled = !m_recLabel.Enabled;
    }
}
