namespace Brinefang;

/// <summary>Fades and removes a piece of debris when its time is up.</summary>
public partial class AutoDeleter : Component
{
    public void Initialize(SharedData? data) { }

    /// <summary>One life time and one fading material for all pieces of an explosion.</summary>
    public class SharedData(float lifeTime = 2, float fadeTime = 1)
    {
        public float LifeTime { get; } = lifeTime;
        public float FadeTime { get; } = fadeTime;
    }
}
