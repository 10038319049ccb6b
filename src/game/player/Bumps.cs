namespace Brinefang;

/// <summary>Touching things: the edge of the world, walls that break, and what lies on the sea floor.</summary>
public sealed class Bumps : SharkPart
{
    const float HeadOn = 0.5f;   // 60 degrees off at most

    public bool isTouchingWorldBounds { get; private set; }
    public Vector3 preCollisionVelocity { get; private set; }

    /// <summary>Before each physics step, whose contacts tell everything anew.</summary>
    internal void Forget()
    {
        isTouchingWorldBounds = false;
        preCollisionVelocity = Shark.velocity;
    }

    /// <summary>Where it has rammed the one that reports the contact; null when somebody else did, or it only grazed it.</summary>
    public Vector3? FindRam(Contact contact)
    {
        if (contact.OtherObject.Tag != "Player") return null;
        var way = Maths.Normalized(preCollisionVelocity);
        foreach (var point in contact.Points)
            if (Vector3.Dot(point.Normal, way) > HeadOn) return point.Position;
        return null;
    }

    protected override void OnContactStay(Contact contact)
    {
        isTouchingWorldBounds |= contact.OtherObject.Layer == GameLogic.layerIndexWorldColliders;
        CheckBreakWalls(contact);
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (contact.OtherObject.Tag == "VududozadaBuilding" && contact.OtherObject.GetInParents<AICollisionBasedEntity>() is { } building)
        {
            if (building.Get<Edible>() is { } edible) Rewards.FillAbilityMeter(edible.m_healthForKilling);
            building.Destroy(Shark.eater);
            return;
        }
        if (contact.OtherObject.Tag == "CollectableItem") Collect(contact.OtherObject, contact.OtherObject.Transform.Position);
        if (Shark.Gear.m_donutFloat is var ring && ring && ring.m_hasBeenBitten)
            ring.m_biteDirection = Vector3.Reflect(ring.m_biteDirection, contact.Points[0].Normal);
        Shark.Jets.CheckHighFallDamage(contact);
        CheckBreakWalls(contact);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Object.Tag == "CollectableItem") Collect(other.Object, Vector3.Zero).ProcessKills(true);
    }

    KillAccumulator Collect(SceneObject item, Vector3 from)
    {
        var kills = new KillAccumulator(from, 0, false);
        if (item.Get<Edible>() is { } edible) edible.OnBitten(Shark.eater, Edible.KillStyle.instakill, kills);
        return kills;
    }

    /// <summary>It runs through without losing speed.</summary>
    void CheckBreakWalls(Contact contact)
    {
        if (!Shark.Boost.isBoosting || contact.OtherObject.Tag != "BreakableWall") return;
        if (contact.OtherObject.GetInParents<BreakWallController>() is not { } wall || !wall.CanBeDestroyed(Shark.SharkType)) return;
        Shark.velocity = preCollisionVelocity;
        wall.DestroyWall(contact.Points[0].Position);
    }
}
