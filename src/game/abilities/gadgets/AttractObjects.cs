/*
 * Searches around the shark on each physics step and sends what it finds to the mouth by adding a
 * MoveToTarget to it. AttractTarget chooses by the list of kinds or, in golden mode, by gold and
 * whether the prey can be bitten; Pull then checks the line of sight and starts the movement.
 */
namespace Brinefang;

/// <summary>Draws some kinds of things to the mouth of its shark, wherever no rock is between them.</summary>
public sealed class AttractObjects : Component
{
    const int Attracted = GameLogic.layerBitsEdible | GameLogic.layerBitHitPlayerOnly;

    public List<TypeAttributes.TypeID> m_objectsToAttract = [];

    /// <summary>Golden prey instead.</summary>
    public bool m_attractGoldenEdibles;
    public SoundPlayer.SoundEffect m_sfxWhenArrive = SoundPlayer.SoundEffect.sfx_Illegal;

    /// <summary>In lengths of the shark.</summary>
    public float m_radiusMultiplier = 2;

    readonly List<Collider> found = [];

    static Player Shark => GameLogic.ms_player;

    protected override void OnPhysicsStep()
    {
        if (App.paused || !Shark || Shark.isDead) return;
        // With the multiplier 2 a shark of size 3 draws from 6 units.
        Physics.OverlapSphere(Shark.position, m_radiusMultiplier * App.ms_sharkStats.Current.sharkSize, found, Attracted);
        foreach (var collider in found) AttractTarget(collider);
    }

    void AttractTarget(Collider collider)
    {
        if (!m_attractGoldenEdibles)
        {
            if (collider.Object.Get<TypeAttributes>() is { } kind && m_objectsToAttract.Contains(kind.ID)) Pull(collider.Object, collider);
        }
        else if (collider.GetInParents<Edible>() is { } edible && edible.Look.IsGolden && edible.CanBeBitten()) Pull(edible.Object, collider);
    }

    void Pull(SceneObject thing, Collider hull)
    {
        // A thing with a MoveToTarget is on its way already; a second collider of it could bring
        // it here again.
        if (thing.Get<MoveToTarget>() is not null || !Physics.Sees(Transform.Position, thing.Transform.Position, GameLogic.layerBitDefault)) return;
        var pull = thing.Add<MoveToTarget>();
        (pull.m_target, pull.m_sfx) = (Shark.mouthPoint, m_sfxWhenArrive);
        hull.Enabled = false;
    }
}
