/*
 * Throws meteors at random from just above the top edge of the view, with one try in each GoOn,
 * until the time is up or that edge sinks to Sky.
 */
namespace Brinefang;

/// <summary>Meteors fall through the picture as long as it shows the sky.</summary>
public sealed class BehemotAbilityMeteorRain : FiredPower
{
    const float Sky = 2;             // height
    const float Fall = -40;          // units a second
    const float ChancePerFrame = 0.2f;

    /// <summary>Seconds.</summary>
    public float m_duration = 5;

    protected override void Begin() => PowerTexts.Show("IG_TEXTPULSE_BEHEMOTH_METEORRAIN", 1);

    protected override void GoOn()
    {
        var view = CameraView.screenWorldBoundsFast;
        if (Age >= m_duration || view.y1 <= Sky) Finish();
        else if (Rng.Chance(ChancePerFrame)) Throw(view);
    }

    static void Throw(FastBounds2D view)
    {
        var slant = Rng.Range(10f, 20f);
        // The sideways speed ends up between 10 and 40; at 40 it equals the fall, and the meteor
        // comes down at 45 degrees.
        var velocity = new Vector3(Rng.Range(slant, slant + 20), Fall, 0);
        Meteor.Throw(Poolers.Instance.BehemothMeteorPooler, new(Rng.Range(view.x0, view.x1), view.y1 + 2, 0), velocity, 1, Vector3.Zero);
    }

    protected override void End() { }
}
