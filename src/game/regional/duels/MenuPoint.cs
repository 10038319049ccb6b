namespace Brinefang;

/// <summary>Base of the menus that show the points of duels.</summary>
public class MenuPoint : UIMenu
{
    public Transform pointAmount = null!;

    /// <summary>Where flying points land.</summary>
    public Vector3 poinTargetPosition => pointAmount.Position;
}
