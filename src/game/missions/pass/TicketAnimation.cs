namespace Brinefang;

/// <summary>A ticket for a token that was found: it grows where that was, flies into the corner of the screen, and its stub is torn off.</summary>
public sealed class TicketAnimation : Component
{
    const float Corner = 128;   // pixels from the left and from the bottom

    public enum EState { scaleUp, goBottomLeft, tear }

    public Vector3 m_scaleTo = Vector3.One;
    public float m_scaleDuration = 0.3f, m_goDuration = 0.5f;   // seconds

    /// <summary>Their tweens are the tearing; one of them calls <see cref="FinishAnimation"/>.</summary>
    public SceneObject[] m_tear = [];

    EState m_state;
    float m_currentTimer;
    Vector3 m_origin, m_dest;

    protected override void OnCreate()
    {
        Transform.LocalScale = Vector3.Zero;
        Object.SetParent(GameLogic.ms_gameCamera.Object);
        m_origin = Transform.LocalPosition;
    }

    protected override void OnUpdate()
    {
        if (App.paused || m_state == EState.tear) return;
        m_currentTimer += Clock.Delta;
        if (m_state == EState.scaleUp) ScaleUp();
        else GoBottomLeft();
    }

    void ScaleUp()
    {
        Transform.LocalScale = m_scaleTo * MathF.Min(m_currentTimer / m_scaleDuration, 1);
        if (m_currentTimer < m_scaleDuration) return;
        var camera = GameLogic.ms_gameCamera.Get<Camera>()!;
        m_dest = camera.Transform.PointToLocal(camera.ScreenToWorld(new Vector3(Corner, Corner, camera.WorldToScreen(Transform.Position).Z)));
        Enter(EState.goBottomLeft);
    }

    void GoBottomLeft()
    {
        Transform.LocalPosition = Vector3.Lerp(m_origin, m_dest, MathF.Min(m_currentTimer / m_goDuration, 1));
        if (m_currentTimer < m_goDuration) return;
        Enter(EState.tear);
        foreach (var part in m_tear)
            foreach (var tween in part.GetAll<TweenAnimation>()) tween.Play();
    }

    void Enter(EState state)
    {
        m_state = state;
        m_currentTimer = 0;
    }

    public void FinishAnimation() => Destroy(Object);
}
