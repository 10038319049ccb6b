namespace Brinefang;

/// <summary>Plays a clip when the shark touches it, tells whoever listens, and is ready again after a pause.</summary>
public sealed class AnimationTrigger : Component
{
    public string m_clipName = "";

    /// <summary>Seconds from the end of the clip until it is ready again.</summary>
    public float m_timeToTrigger = 60;

    Animation? player;
    float m_currentTime;
    bool m_animationPlaying;

    /// <summary>The shark has set it off.</summary>
    public Action? OnTriggerAction { get; set; }
    public bool IsActivated { get; private set; }

    protected override void OnStart() => player = GetInChildren<Animation>();

    protected override void OnUpdate()
    {
        if (m_animationPlaying && !(player && player.IsPlaying(m_clipName))) m_animationPlaying = false;
        if (IsActivated || m_animationPlaying) return;
        m_currentTime -= Clock.Delta;
        if (m_currentTime > 0) return;
        IsActivated = true;
        m_currentTime = m_timeToTrigger;
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (!IsActivated || other.Object.Tag != "Player" || m_clipName == "" || !player) return;
        player.Play(m_clipName);
        IsActivated = false;
        m_animationPlaying = true;
        OnTriggerAction?.Invoke();
    }
}
