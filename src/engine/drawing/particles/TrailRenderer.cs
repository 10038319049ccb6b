using System.Numerics;

namespace Keel;

/// <summary>Draws the way that its object took during the last moments. It starts at the object.</summary>
public sealed class TrailRenderer : StripRenderer, IEffect
{
    /// <summary>Units. Nothing moves as far in a moment: it was put elsewhere, and no trail leads there.</summary>
    const float Jump = 15;

    readonly record struct Mark(Vector3 Position, float Born);

    /// <summary>A ring: the newest mark is the last one written.</summary>
    Mark[] marks = new Mark[16];
    int newest, count;
    float now;

    /// <summary>Seconds until a place fades. 0: no trail.</summary>
    [Authored] public float Time { get; set; } = 1;

    /// <summary>Units between two marks.</summary>
    [Authored] public float Spacing { get; set; } = 0.2f;

    /// <summary>Switched off, the trail stays where it is and fades.</summary>
    [Authored] public bool Emitting { get; set; } = true;

    /// <summary>Destroys its object when it has faded after it was switched off.</summary>
    [Authored] public bool EndsWhenFaded { get; set; }

    private protected override int Reach => Math.Clamp((int)(StartWidth / Spacing), 1, 14);

    /// <summary>Where it is broader than a turn of its object, it narrows: else its inner edge would show shards.</summary>
    private protected override float StraightnessAt(int index)
    {
        int from = Math.Max(index - Reach, 0), to = Math.Min(index + Reach, PointCount - 1);
        return Math.Min(Vector3.Distance(PointAt(from), PointAt(to)) / ((to - from) * Spacing), 1);
    }

    public override int PointCount => count == 0 ? 0 : Emitting ? count + 1 : count;

    public override Vector3 PointAt(int index)
    {
        if (Emitting && index-- == 0) return Transform.Position;
        return MarkAt(index).Position;
    }

    /// <summary>Forgets the way so far; call it after a jump to another place.</summary>
    public void Clear() => count = 0;

    protected internal override void OnEnable()
    {
        Clear();
        Particles.Join(this);
    }

    protected internal override void OnDisable() => Clear();

    bool IEffect.Joined { get; set; }

    bool IEffect.Step()
    {
        if (Gone || !Running) return false;
        now += Clock.Delta;
        while (count > 0 && now - MarkAt(count - 1).Born >= Time) count--;
        if (Emitting) FollowObject();
        else if (EndsWhenFaded && count == 0) Destroy(Object);
        return true;
    }

    void FollowObject()
    {
        var position = Transform.Position;
        if (count > 0 && Vector3.DistanceSquared(MarkAt(0).Position, position) > Jump * Jump) Clear();
        if (Time <= 0 || (count > 0 && Vector3.DistanceSquared(MarkAt(0).Position, position) < Spacing * Spacing)) return;
        if (count == marks.Length) Grow();
        newest = (newest + 1) % marks.Length;
        marks[newest] = new Mark(position, now);
        count++;
    }

    void Grow()
    {
        var more = new Mark[marks.Length * 2];
        for (var i = 0; i < count; i++) more[count - 1 - i] = MarkAt(i);
        (marks, newest) = (more, count - 1);
    }

    ref Mark MarkAt(int age) => ref marks[(newest - age + marks.Length) % marks.Length];

    /// <summary>By age, so that the end thins out evenly however fast the object is; where it has just begun, over its width.</summary>
    private protected override float PartAt(int index)
    {
        if (Emitting && index-- == 0) return 0;
        if (Time <= 0) return 1;
        var toEnd = (count - 1 - index) * Spacing;
        return Math.Clamp(MathF.Max((now - MarkAt(index).Born) / Time, 1 - toEnd / MathF.Max(StartWidth, Spacing)), 0, 1);
    }
}
