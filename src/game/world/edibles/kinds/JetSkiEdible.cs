namespace Brinefang;

/// <summary>Can only be bitten from above, unless the shark has other ways.</summary>
public class JetSkiEdible : Edible
{
    const float MouthAbove = 1;   // units

    /// <summary>The part that the ice encloses.</summary>
    public SceneObject? m_freezableObject;

    public override bool CanBeBitten()
    {
        var player = GameLogic.ms_player;
        if (!base.CanBeBitten() || !player) return false;
        if (player.IsMegaShark || player.Gear.isVortexSuctionActive || IsScreamedAt) return true;
        return player.mouthPoint is var mouth && mouth && mouth.Position.Y > position.Y + MouthAbove;
    }

    protected virtual bool IsScreamedAt =>
        GameLogic.ms_player.SharkType == SharkType.mosasaurEvolved && GameLogic.ms_player.Powers.IsUltimateAbilityPlaying();

    internal override bool DiesOfIce => false;

    internal override IceCube? PutIntoIce() => IceCube.Around(m_freezableObject ? m_freezableObject : Object);
}
