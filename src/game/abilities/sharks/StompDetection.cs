/*
 * Searches on each update around this part's position while the shark is beached, and hands living
 * edibles it finds to Stomp, which feeds the power and kills what isn't a building.
 */
namespace Brinefang;

/// <summary>A giant on land treads down whatever is under its feet.</summary>
public sealed class StompDetection : SharkPart
{
    const int layerBitStomp = 0x10048200;

    public float m_stompRadius = 2;

    readonly List<Collider> found = [];

    protected override void OnUpdate()
    {
        if (App.paused || Shark.isDead || !Shark.Shore.isBeached) return;
        // Moved to depth 0, so the part's own offset in depth doesn't shrink the reach.
        var place = Transform.Position with { Z = 0 };
        Physics.OverlapSphere(place, m_stompRadius * Shark.Transform.LocalScale.X, found, layerBitStomp);
        foreach (var collider in found)
            if (collider.Object.GetInParents<Edible>() is { isDying: false } edible) Stomp(edible, place);
    }

    /// <summary>Also of a burning footprint. Buildings stand, but feed its power.</summary>
    internal static void Stomp(Edible edible, Vector3 place)
    {
        // Set before the bite, so that the death is already put down to stomping when OnBitten
        // runs.
        edible.CauseOfDeath = Edible.DeathCause.Stomped;
        if (UIHudManager.Instance) UIHudManager.Instance.Abilities.AbilityAmount += edible.m_healthForKilling;
        // Stands after the power is added and before the bite: a building gives its
        // m_healthForKilling but isn't bitten.
        if (edible.Object.Tag == "VududozadaBuilding") return;
        var kills = new KillAccumulator(place, 0, isBite: false);
        edible.OnBitten(GameLogic.ms_player.eater, Edible.KillStyle.instagibs, kills);
        kills.ProcessKills(true);
    }
}
