namespace Brinefang;

/// <summary>
/// Lets the rear of a long body trail its head in segments, though its model is one piece: the model draws only the front,
/// and each segment that `EelPartFollow` moves draws its slice of the rest.
/// </summary>
public sealed class LongBody : Component
{
    /// <summary>How far along the body the segments begin.</summary>
    public float m_stiffShare = 0.35f;

    Model body = null!;
    Mesh? cut;
    MeshRenderer[] slices = [];

    /// <summary>A segment is held at its rear end, and looks at the one before it.</summary>
    protected override void OnCreate()
    {
        body = Get<Model>()!;
        var follow = Get<EelPartFollow>()!;
        var names = follow.m_partsNames;
        slices = new MeshRenderer[names.Length];
        var spine = new SceneObject("Spine", Object);
        spine.Transform.LocalPosition = new Vector3(End(-1), 0, 0);
        follow.m_root = spine.Transform;
        for (var i = 0; i < names.Length; i++)
        {
            var segment = new SceneObject(names[i], spine);
            segment.Transform.LocalPosition = new Vector3(End(i) - End(-1), 0, 0);
            slices[i] = new SceneObject("Slice", segment).Add<MeshRenderer>();
            slices[i].Transform.LocalPosition = new Vector3(-End(i), 0, 0);
        }
        Cut();
    }

    /// <summary>Where a segment ends, on the axis of the model; -1 is the stiff front.</summary>
    float End(int segment)
    {
        var (tail, head) = (body.Mesh!.Bounds.Min.X, body.Mesh.Bounds.Max.X);
        return Maths.Lerp(head, tail, Maths.Lerp(m_stiffShare, 1, (segment + 1f) / slices.Length));
    }

    void Cut()
    {
        cut = body.Mesh;
        body.Slice = cut!.Slices.Between(End(-1), float.PositiveInfinity);
        for (var i = 0; i < slices.Length; i++)
            slices[i].Mesh = cut.Slices.Between(i == slices.Length - 1 ? float.NegativeInfinity : End(i), End(i - 1));
    }

    protected override void OnLateUpdate()
    {
        if (body.Mesh != cut) Cut();   // another skin
        foreach (var slice in slices)
            (slice.Enabled, slice.SharedMaterial, slice.tint, slice.pose) = (body.Enabled, body.DrawnMaterial, body.tint, body.pose);
        foreach (var child in Object.Children)
            if (child.Get<ModelPoint>() is { } place) Carry(place);
    }

    /// <summary>What hangs on a segment goes with it.</summary>
    void Carry(ModelPoint place)
    {
        if (!cut!.Points.TryGetValue(place.Point, out var point) || point.Position.X > End(-1)) return;
        var segment = 0;
        while (segment < slices.Length - 1 && point.Position.X <= -slices[segment].Transform.LocalPosition.X) segment++;
        var held = slices[segment].Transform;
        place.Transform.SetPose(held.PointToWorld(place.Transform.LocalPosition), held.Rotation * place.Transform.LocalRotation);
    }
}
