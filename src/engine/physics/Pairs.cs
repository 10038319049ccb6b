using System.Runtime.InteropServices;

namespace Keel;

/// <summary>
/// Colliders that touch or overlap, remembered from step to step, to tell both sides what is new, what goes on and what
/// has ended. Always in the order in which the colliders were made; endings come first.
/// </summary>
sealed class Pairs
{
    enum News { Begin, Stay, End }

    struct Pair
    {
        public Collider A, B;
        public int FirstTouch, Touches;
        public bool Begun;   // told, and its end is not
    }

    static readonly Comparison<Touch> ByAge = static (x, y) =>
        x.A.order != y.A.order ? x.A.order.CompareTo(y.A.order) : x.B.order.CompareTo(y.B.order);

    readonly List<Touch> touches = [];
    List<Pair> pairs = [], before = [];
    readonly Contact contact = new();

    /// <summary>Notes a touch of this step.</summary>
    public void Add(in Touch touch) =>
        touches.Add(touch.A.order < touch.B.order ? touch : new Touch(touch.B, touch.A, touch.Point, -touch.Normal));

    /// <summary>Compares the noted touches with what was known, and tells everyone.</summary>
    public void Tell(Callbacks kind)
    {
        (pairs, before) = (before, pairs);
        pairs.Clear();
        touches.Sort(ByAge);
        Group();
        for (var i = 0; i < before.Count; i++) End(before, i, kind);
        for (var i = 0; i < pairs.Count; i++)
        {
            ref var pair = ref CollectionsMarshal.AsSpan(pairs)[i];
            if (!pair.A.live || !pair.B.live) continue;   // switched off meanwhile: ends with the next step
            var news = pair.Begun ? News.Stay : News.Begin;
            pair.Begun = true;
            Tell(kind, news, pair);
        }
        before.Clear();
        touches.Clear();
    }

    /// <summary>Makes pairs of sorted touches. Pairs known before take their state along; the rest of those has ended.</summary>
    void Group()
    {
        var old = 0;
        for (var i = 0; i < touches.Count;)
        {
            var pair = new Pair { A = touches[i].A, B = touches[i].B, FirstTouch = i };
            while (i < touches.Count && touches[i].A == pair.A && touches[i].B == pair.B) i++;
            pair.Touches = i - pair.FirstTouch;
            while (old < before.Count && Older(before[old], pair)) old++;
            if (old < before.Count && before[old].A == pair.A && before[old].B == pair.B)
            {
                pair.Begun = before[old].Begun;
                CollectionsMarshal.AsSpan(before)[old].Begun = false;
            }
            pairs.Add(pair);
        }

        static bool Older(in Pair x, in Pair y) => x.A.order < y.A.order || (x.A == y.A && x.B.order < y.B.order);
    }

    /// <summary>Ends all pairs of a collider at once, because it is about to go.</summary>
    public void End(Collider collider, Callbacks kind)
    {
        for (var i = 0; i < before.Count; i++)
            if (before[i].A == collider || before[i].B == collider) End(before, i, kind);
        for (var i = 0; i < pairs.Count; i++)
            if (pairs[i].A == collider || pairs[i].B == collider) End(pairs, i, kind);
    }

    void End(List<Pair> list, int at, Callbacks kind)
    {
        ref var pair = ref CollectionsMarshal.AsSpan(list)[at];
        if (!pair.Begun) return;
        pair.Begun = false;
        Tell(kind, News.End, pair);
    }

    void Tell(Callbacks kind, News news, Pair pair)
    {
        Tell(kind, news, pair.A, pair.B, pair, 1);
        Tell(kind, news, pair.B, pair.A, pair, -1);
    }

    /// <summary>One side: the components beside the collider, then those beside its body.</summary>
    void Tell(Callbacks kind, News news, Collider own, Collider other, in Pair pair, int side)
    {
        var (at, body) = (own.Object, own.Body);
        if (kind == Callbacks.Contacts && news != News.End) Describe(own, other, pair, side);
        Tell(at, kind, news, other);
        if (body && !ReferenceEquals(body.Object, at)) Tell(body.Object, kind, news, other);
    }

    void Describe(Collider own, Collider other, in Pair pair, int side)
    {
        contact.Own = own;
        contact.Other = other;
        contact.VelocityBefore = SpeedBefore(own);
        contact.RelativeVelocity = SpeedBefore(other) - contact.VelocityBefore;
        contact.Points.Clear();
        for (var i = pair.FirstTouch; i < pair.FirstTouch + pair.Touches; i++)
            contact.Points.Add(new ContactPoint(touches[i].Point, touches[i].Normal * side));

        static System.Numerics.Vector3 SpeedBefore(Collider of) => of.MovingBody is { } body ? body.before : default;
    }

    void Tell(SceneObject at, Callbacks kind, News news, Collider other)
    {
        for (var i = 0; i < at.components.Count; i++)
        {
            var component = at.components[i];
            if ((component.callbacks & kind) == 0 || !Listens(component)) continue;
            try
            {
                if (kind == Callbacks.Contacts)
                {
                    if (news == News.End) component.OnContactEnd(other);
                    else if (news == News.Begin) component.OnContactBegin(contact);
                    else component.OnContactStay(contact);
                }
                else if (news == News.End) component.OnTriggerExit(other);
                else if (news == News.Begin) component.OnTriggerEnter(other);
                else component.OnTriggerStay(other);
            }
            catch (Exception e) { Log.Exception(e, component); }
        }
    }

    /// <summary>Disabled components do, too, but none whose start is still to come, and none of a scene on its way out.</summary>
    static bool Listens(Component component) =>
        component.Awake && component.Object.Active && (component.life == Life.Started || !component.switchedOn) &&
        component.Object.Scene is not { Loaded: false };
}
