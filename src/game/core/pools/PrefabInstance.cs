namespace Brinefang;

/// <summary>Marks the root of a spawned object and remembers its template.</summary>
public class PrefabInstance : Component
{
    public SceneObject? m_prefab;

    public SceneObject? prefab => m_prefab;
    public void Init(SceneObject initPrefab) => m_prefab = initPrefab;
}
