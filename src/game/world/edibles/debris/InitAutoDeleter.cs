namespace Brinefang;

/// <summary>Gives all pieces of a template one life time, so that they fade together.</summary>
public class InitAutoDeleter : Component
{
    public float m_lifeTime = 2;
    public float m_fadeTime = 1;

    protected override void OnCreate()
    {
        var shared = new AutoDeleter.SharedData(m_lifeTime, m_fadeTime);
        foreach (var deleter in GetAllInChildren<AutoDeleter>()) deleter.Initialize(shared);
    }
}
