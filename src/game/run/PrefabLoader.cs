using System.Collections;

namespace Brinefang;

/// <summary>Makes one of each template out of sight, so that the first ones of the run don't hold up the game.</summary>
public sealed class PrefabLoader : Component
{
    static readonly Vector3 OutOfSight = new(100, 0, 0);

    public SceneObject?[] prefabs = [];

    public IEnumerator PreloadCoroutine()
    {
        var made = new List<SceneObject>();
        foreach (var prefab in prefabs)
            if (prefab) made.Add(prefab.Instantiate(position: OutOfSight, rotation: Quaternion.Identity));
        foreach (var one in made) Silence(one);
        yield return Wait.EndOfFrame;
        foreach (var one in made) Destroy(one);
        yield return null;
        yield return null;
    }

    static void Silence(SceneObject one)
    {
        foreach (var component in one.GetAllInChildren<Component>())
            if (component is not Renderer) component.Enabled = false;
    }
}
