namespace Brinefang;

/// <summary>Base of the menus that show the points of duels.</summary>
public abstract class MenuPoint : Menu
{
    public RixPointAmount pointAmount = null!;

    /// <summary>Where flying points land.</summary>
    public Vector3 poinTargetPosition => pointAmount.Transform.Position;
}
