namespace Brinefang;

/// <summary>What happens at certain times of a body's clips, told to its components once for each pass.</summary>
sealed class ClipEvents(ClipControl body)
{
    readonly AnimControl.AnimEventData[]?[] events = new AnimControl.AnimEventData[]?[(int)AnimControl.AnimID.numAnimIDs];
    float deliveredTo;   // seconds of the running clip

    internal void Add(AnimControl.AvailableAnim row)
    {
        if (row.animEvents.Length > 0) events[(int)row.id] = row.animEvents;
    }

    internal void Begin(float time) => deliveredTo = time;

    internal void Deliver(AnimControl.AnimID running, ClipState clip, bool backwards)
    {
        if (events[(int)running] is not { } due) return;
        var time = clip.Time >= clip.Length && !backwards ? clip.Time % clip.Length : clip.Time;
        var last = deliveredTo;
        deliveredTo = time;
        foreach (var one in due)
            if (backwards ? time <= one.time && one.time < last : time >= one.time && one.time > last) Tell(one);
    }

    void Tell(AnimControl.AnimEventData animEvent) => body.Object.Send<IAnimEventReceiver>(receiver => receiver.OnAnimEvent(animEvent));
}
