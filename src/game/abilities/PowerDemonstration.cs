namespace Brinefang;

/// <summary>Shows in the menu what its shark can do, again and again, as long as that one is in view.</summary>
public sealed class PowerDemonstration : Component
{
    public sealed class Step
    {
        public string m_clip = "swim", m_clipOfOthers = "swim";
        public float m_seconds = 1;
        public List<SceneObject> m_shown = [];
        public SoundPlayer.SoundEffect m_sound = SoundPlayer.SoundEffect.sfx_Illegal;

        /// <summary>As when it is angry in the sea.</summary>
        public bool m_secondSkin;
    }

    const float Fade = 0.3f;   // seconds

    public SharkType m_shark;

    /// <summary>Before the first step; after the last one comes the second.</summary>
    public Step[] m_steps = [];

    /// <summary>Glow as long as it wears its second skin.</summary>
    public List<SceneObject> m_eyes = [];

    /// <summary>Who takes part beside the shark itself.</summary>
    public Animation[] m_others = [];

    int current = -1;
    float timeLeft;

    bool IsInView => SharksCarouselManager.Instance is { } row && row.ActiveShark == m_shark;

    protected override void OnStart()
    {
        foreach (var step in m_steps) AbilityControl.Enable(step.m_shown, false);
    }

    protected override void OnUpdate()
    {
        if (!IsInView)
        {
            if (current >= 0) End();
            return;
        }
        timeLeft -= Clock.Delta;
        if (timeLeft <= 0) Begin(current + 1 < m_steps.Length ? current + 1 : 1);
    }

    void Begin(int next)
    {
        if (current >= 0) AbilityControl.Enable(m_steps[current].m_shown, false);
        current = next;
        var step = m_steps[current];
        timeLeft = step.m_seconds;
        AbilityControl.Enable(step.m_shown, true);
        Play(step.m_clip, step.m_clipOfOthers);
        WearSecondSkin(step.m_secondSkin);
        Signals.PlayAt(Transform.Position, step.m_sound);
    }

    void End()
    {
        AbilityControl.Enable(m_steps[current].m_shown, false);
        (current, timeLeft) = (-1, 0);
        Play("swim", "swim");
        WearSecondSkin(false);
    }

    void WearSecondSkin(bool on)
    {
        AbilityControl.Enable(m_eyes, on);
        if (GetInParents<ChangeSkin>() is { } skin && !skin.BlendTextureFinished(on ? 1 : 0)) skin.StartBlendTextures(inverse: !on);
    }

    void Play(string clip, string clipOfOthers)
    {
        if (GetInParents<Animation>() is { } body) body.CrossFade(clip, Fade);
        foreach (var other in m_others) other.CrossFade(clipOfOthers, Fade);
    }
}
