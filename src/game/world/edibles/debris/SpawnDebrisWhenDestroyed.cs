namespace Brinefang;

/// <summary>Leaves debris where its object was destroyed before the player's eyes.</summary>
public class SpawnDebrisWhenDestroyed : Component
{
    public SceneObject? DebrisPrefab;

    protected override void OnDestroy()
    {
        if (Scenes.Unloading || !DebrisPrefab || !GameLogic.ms_gameCamera || !GameLogic.ms_gameCamera.View.IsOnScreen2D(Transform.Position)) return;
        DebrisPrefab.Instantiate(position: Transform.Position, rotation: Transform.Rotation).GetOrAdd<AutoDeleter>();
    }
}
