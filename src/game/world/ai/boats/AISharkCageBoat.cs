/*
 * Spawns a cage below the boat, ties it on with a joint and shows a rope between the two. OnUpdate
 * watches for the cage to disappear and then asks for the boat's removal. OnDestroy works the
 * other way round and takes rope and cage along with the boat.
 */
namespace Brinefang;

/// <summary>Lowers a shark cage on a rope, and leaves for good when the cage is broken.</summary>
public sealed class AISharkCageBoat : AIFishingBoat
{
    public SceneObject? m_ropePrefab, m_cagePrefab;
    public float m_cageDepth = 20, m_cageScale = 1;

    /// <summary>Where the rope ends, on the boat and on the cage.</summary>
    public string m_ropeTopName = "RopePointTop", m_ropeBottomName = "RopePointBottom";

    GenericRope? rope;
    SceneObject? cage;
    bool m_cageDestroyed;

    protected override void OnStart()
    {
        var top = Util.FindSubObjectTransform(this, m_ropeTopName)!;
        // The override has to come before the spawn, which uses the depth. With the water at 0 and
        // a depth of 20, the cage appears at -20, straight under the rope point.
        SharkCageSpawnerData.CheckOverrideCageDepth(Object, ref m_cageDepth);
        cage = App.ms_spawnerManager.Spawn(m_cagePrefab!, null,
            new Vector3(top.Position.X, GameLogic.WaterHeight - m_cageDepth, 0), Quaternion.Identity, m_cageScale);
        cage.Get<SharkCage>()!.Init(this);
        Hang(cage, top);
        if (Get<SpawnedObject>() is { } link && cage.GetInChildren<MeshRenderer>() is { } seen) link.SetCullingDependent(seen);
    }

    void Hang(SceneObject load, Transform top)
    {
        var bottom = load.Find(m_ropeBottomName)!.Transform;
        var joint = load.Add<DistanceJoint>();
        // Both anchors are stored in the space of their own object, so cage and boat must already
        // be in place here.
        joint.Anchor = load.Transform.PointToLocal(bottom.Position);
        joint.Other = Get<Body>();
        joint.OtherAnchor = Transform.PointToLocal(top.Position);
        load.Get<Body>()!.UseGravity = true;
        rope = App.ms_spawnerManager.Spawn(m_ropePrefab!, null, Vector3.Zero, Quaternion.Identity).Get<GenericRope>()!;
        rope.SetTransforms(top, bottom);
        rope.sagFactor = 1;
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        // A destroyed cage tests as false. The flag lets the request go out once instead of every
        // frame.
        if (m_cageDestroyed || cage) return;
        m_cageDestroyed = true;
        if (Get<SpawnedObject>() is { } link) link.requestKill = true;
    }

    protected override void OnDestroy()
    {
        // When the whole scene goes, rope and cage are left to it.
        if (Scenes.Unloading) return;
        if (rope) App.ms_spawnerManager.KillObject(rope.Object, onlyCulled: false);
        if (!cage) return;
        // The cage is told of the loss while it still exists, then removed. If it broke earlier,
        // just the rope is cleared away.
        cage.Get<SharkCage>()!.OnParentBoatDestroyed();
        App.ms_spawnerManager.KillObject(cage, onlyCulled: false);
    }
}
