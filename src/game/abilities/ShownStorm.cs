/*
 * Makes its bolts once, on creation, and then uses them again and again: each update gives every
 * bolt that isn't playing a new random path and starts it. So m_bolts is also the number that can
 * strike at once.
 */
namespace Brinefang;

/// <summary>Bolts that strike anywhere around their place, and nobody.</summary>
public sealed class ShownStorm : Component
{
    const float Slant = 3;

    public LightningController m_bolt = null!;
    public int m_bolts = 5;

    /// <summary>Half the width and height of the storm, in units.</summary>
    public Vector2 m_size = new(9, 6);

    LightningController[] bolts = [];

    protected override void OnCreate() => bolts = [.. Enumerable.Range(0, m_bolts).Select(_ => m_bolt.Instantiate(Object))];

    protected override void OnUpdate()
    {
        foreach (var bolt in bolts)
        {
            if (bolt.IsPlaying) continue;
            // With a size of (9, 6) the foot lies up to 9 to either side and 6 below the centre;
            // the origin is 12 above the foot, so a bolt spans the full height.
            var foot = Transform.Position + new Vector3(Rng.Range(-m_size.X, m_size.X), -m_size.Y, Rng.Range(-Slant, Slant));
            (bolt.Lightning.m_origin, bolt.Lightning.m_target) = (foot + new Vector3(Rng.Range(-Slant, Slant), 2 * m_size.Y, 0), foot);
            bolt.Play();
        }
    }

    protected override void OnDisable()
    {
        foreach (var bolt in bolts) bolt.Stop();
    }
}
