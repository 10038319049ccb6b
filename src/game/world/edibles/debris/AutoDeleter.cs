namespace Brinefang;

/// <summary>Fades and removes a piece of debris when its time is up.</summary>
public class AutoDeleter : Component
{
    MeshRenderer? m_modelRenderer;
    float m_lifeTime;

    /// <summary>Shared by all pieces of an explosion.</summary>
    public SharedData? TheSharedData { get; private set; }

    public record SharedData(float LifeTime = 2, float FadeTime = 1)
    {
        public FadeMaterial FadeMaterial { get; } = new();
    }

    /// <summary>Only the first call counts.</summary>
    public void Initialize(SharedData data)
    {
        if (TheSharedData is not null) return;
        TheSharedData = data;
        m_lifeTime = data.LifeTime;
        if (data.FadeTime > 0) m_modelRenderer = GetInChildren<MeshRenderer>();
    }

    protected override void OnStart() => Initialize(new SharedData());

    protected override void OnUpdate()
    {
        if (App.paused || TheSharedData is null) return;
        m_lifeTime -= Clock.Delta;
        if (m_lifeTime <= 0) App.ms_spawnerManager.KillObject(Object, onlyCulled: false);
        else if (m_lifeTime < TheSharedData.FadeTime && m_modelRenderer)
            TheSharedData.FadeMaterial.Show(m_modelRenderer, m_lifeTime / TheSharedData.FadeTime);
    }
}
