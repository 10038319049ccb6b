namespace Brinefang;

[Pending("there are no sets")]
public class AccessoriesSetManager
{
    public void Init() { }

    /// <summary>What complete sets give: powers that are hung on the shark, and modifiers.</summary>
    public IReadOnlyList<SceneObject> GetAttachablePowers() => [];
    public Accessory.GameplayEffects GetGameplayEffects() => new();
}
