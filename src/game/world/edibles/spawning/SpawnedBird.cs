namespace Brinefang;

/// <summary>The link of a bird, which has no spawner: it lives for some seconds, and then until it is out of view.</summary>
public class SpawnedBird : SpawnedObject
{
    const float m_minLifeTime = 4;    // seconds
    const float JetPackHeight = 10;   // more room for sharks that fly

    float m_lifeTime;

    public event Action<SpawnedBird>? Killed;

    protected override void OnStart()
    {
        base.OnStart();
        if (GameLogic.ms_player && GameLogic.ms_player.Jets.hasJetPack) IncreaseCullingSize(0, JetPackHeight);
    }

    protected override void UpdateCulling()
    {
        m_lifeTime += Clock.Delta;
        if (m_lifeTime < m_minLifeTime) return;
        m_cullingBounds.UpdateCentre(Transform.Position);
        isOnScreen = m_cullingBounds.Intersects(CameraView.screenWorldBoundsFast);
        if (!m_cullingBounds.Intersects(CameraView.keepAliveWorldBoundsFast)) Cull();
    }

    protected override void OnKilled(bool onlyCulled)
    {
        Killed?.Invoke(this);
        Killed = null;
    }
}
