namespace Brinefang;

/// <summary>Arms that reach over the side of a boat and squeeze it.</summary>
public sealed class GrippingArms : KrakenArms
{
    const int Joints = 14;
    const float ReachSeconds = 0.35f;
    const float Squeezes = 2.5f;                         // a second
    static readonly Vector2 Rail = new(1.3f, -1.9f);     // height and depth, seen from the boat's middle

    /// <summary>Where each arm lies over the boat, along it.</summary>
    public float[] m_places = [];

    float time;
    Vector3 boat;

    public void Hold(Vector3 at)
    {
        boat = at;
        if (Object.Active) return;
        time = 0;
        Object.SetActive(true);
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        time += Clock.Delta;
        TakeColors();
        var reached = MathF.Min(time / ReachSeconds, 1);
        var squeeze = 0.25f * MathF.Sin(time * Squeezes * MathF.Tau);
        for (var i = 0; i < m_arms.Length; i++)
            for (var joint = 0; joint <= Joints; joint++)
                m_arms[i].Set(joint, Place(m_places[i], reached * joint / Joints, squeeze));
    }

    /// <summary>From the kraken up the hull, and down again behind the rail.</summary>
    Vector3 Place(float along, float way, float squeeze)
    {
        var rail = boat + new Vector3(along, Rail.X - squeeze, Rail.Y);
        var below = Vector3.Lerp(Transform.Position, rail, 0.5f) + new Vector3(along * 0.5f, -0.6f, 0);
        var inside = rail + new Vector3(0.5f, -0.5f, -Rail.Y);
        return way < 0.75f ? Bow(Transform.Position, below, rail, way / 0.75f) : Bow(rail, rail + new Vector3(0.2f, 0.7f, 0.4f), inside, (way - 0.75f) / 0.25f);
    }

    static Vector3 Bow(Vector3 from, Vector3 over, Vector3 to, float way) =>
        Vector3.Lerp(Vector3.Lerp(from, over, way), Vector3.Lerp(over, to, way), way);
}
