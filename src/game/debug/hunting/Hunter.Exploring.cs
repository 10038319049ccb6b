namespace Brinefang;

// Where nothing can be eaten: the way to a place that it hasn't seen for long.
public partial class Hunter
{
    const float Nearest = 40, Farthest = 110;   // units to the next hunting ground
    const int Proposals = 24, MostRemembered = 60;
    const float SecondsBetweenMemories = 3;
    const float Arrived = 4;                    // units
    const float HeldUp = 1;                     // seconds in one place
    const float Escaping = 1.5f;                // seconds that it then swims anywhere

    readonly Random dice = new(1);
    readonly Queue<Vector2> seen = new();
    List<Vector2> journey = [];
    SeaRoute route = null!;
    float rememberedAt, heldUpSince, escapesUntil;
    Vector2 lastPlace, escape;

    void StartExploring(SeaMap sea)
    {
        route = new SeaRoute(sea);
        seen.Clear();
        journey.Clear();
    }

    Vector2 Explore()
    {
        Remember();
        if (Goal is { } goal && journey.Count > 0 && Vector2.Distance(goal, journey[^1]) > Arrived) journey.Clear();
        while (journey.Count > 1 && route.IsFree(Here, journey[1])) journey.RemoveAt(0);
        if (journey.Count == 0 || Vector2.Distance(Here, journey[^1]) < Arrived || !route.IsFree(Here, journey[0], room: 0.5f))
            journey = route.Find(Here, Goal ?? NewGround());
        return journey.Count == 0 ? Vector2.Zero : Maths.Normalized(journey[0] - Here);
    }

    /// <summary>Where the arrow of an event points.</summary>
    static Vector2? Goal => GGJ2023SpawnersController.Instance is var rescue && rescue && rescue.Target is var target && target
        ? target.Transform.Position.AsVector2() : null;

    /// <summary>Its map knows no walls that stand in passages.</summary>
    bool IsHeldUp()
    {
        if (Vector2.Distance(Here, lastPlace) > 1) (lastPlace, heldUpSince) = (Here, Clock.Time);
        return Clock.Time - heldUpSince > HeldUp;
    }

    /// <summary>Rams what it may break. If that helps nothing, it swims off anywhere and looks elsewhere.</summary>
    void BreakThroughOrLeave()
    {
        spurts = Shark.Boost.boostPower > 1;
        if (Clock.Time - heldUpSince < 3 * HeldUp || Clock.Time < escapesUntil) return;
        if (victim) givenUp[victim] = Clock.Time + 4 * Patience;
        for (var i = 0; i < Proposals; i++) seen.Enqueue(Here + way * (i + 1) * Arrived);
        var angle = dice.NextSingle() * MathF.Tau;
        (escape, escapesUntil) = (new(MathF.Cos(angle), MathF.Sin(angle)), Clock.Time + Escaping);
        journey.Clear();
    }

    void Remember()
    {
        if (Clock.Time - rememberedAt < SecondsBetweenMemories) return;
        rememberedAt = Clock.Time;
        seen.Enqueue(Here);
        while (seen.Count > MostRemembered) seen.Dequeue();
    }

    /// <summary>Of some places around, the one farthest from all that it remembers; not so deep that the pressure hurts.</summary>
    Vector2 NewGround()
    {
        var deepest = App.ms_sharkStats.GetStats(App.ms_sharkStats.currentShark).healthDrainDepthMin;
        var (best, newest) = (Here, 0f);
        for (var i = 0; i < Proposals; i++)
        {
            var (angle, distance) = (dice.NextSingle() * MathF.Tau, Maths.Lerp(Nearest, Farthest, dice.NextSingle()));
            var place = Here + new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * distance;
            if (place.Y < -deepest || !map!.IsFreeWater(place.X, place.Y, Arrived)) continue;
            var known = float.MaxValue;
            foreach (var one in seen) known = MathF.Min(known, Vector2.Distance(one, place));
            if (known > newest) (best, newest) = (place, known);
        }
        return best;
    }
}
