/*
 * Counts unpaused time and destroys its object after m_time seconds; until then, an edible that
 * enters the trigger and isn't dying yet goes to StompDetection.Stomp while there is a player.
 */
namespace Brinefang;

/// <summary>A burning footprint: whoever touches it dies.</summary>
public sealed class FireTrailController : Component
{
    /// <summary>Seconds that it burns.</summary>
    public float m_time = 3;

    float timeElapsed;

    protected override void OnUpdate()
    {
        if (App.paused) return;
        timeElapsed += Clock.Delta;
        if (timeElapsed >= m_time) Destroy(Object);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (GameLogic.ms_player && other.Object.GetInParents<Edible>() is { isDying: false } edible) StompDetection.Stomp(edible, Transform.Position);
    }
}
