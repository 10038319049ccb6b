namespace Brinefang;

/// <summary>A place for a living shark in a regional menu.</summary>
[Pending("it stays empty")]
public class SharkLoader : Component
{
    /// <summary>In place of the one before; with `equipments` it wears these things.</summary>
    public void showShark(SharkType type, Vector3 position, IReadOnlyList<string>? equipments = null) { }

    /// <summary>A hint in place of the shark.</summary>
    public void showTip() { }
}
