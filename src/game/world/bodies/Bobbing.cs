/*
 * Keeps a floating motion as two angles, apart from the body that shows it. Advance moves them on
 * and works out the height; Move then writes the whole pose from the fixed place, so errors don't
 * add up.
 */
namespace Brinefang;

/// <summary>Bobs and spins around a place in the water. Rates are degrees a second, least and most.</summary>
sealed class Bobbing
{
    readonly Vector3 place;
    readonly float range, rate, spin;
    float phase, angle, height;

    public Bobbing(Vector3 place, float range, float rateMin, float rateMax, float spinMin, float spinMax)
    {
        (this.place, this.range) = (place, range);
        rate = Util.RandRange(rateMin, rateMax);
        phase = Util.RandAngleDegrees();
        angle = Util.RandAngleDegrees();
        spin = Util.RandRange(spinMin, spinMax) * (Util.RandBool() ? 1 : -1);
    }

    public void Advance(float seconds)
    {
        phase = Util.FixAngleDegrees(phase + seconds * rate);
        angle = Util.FixAngleDegrees(angle + seconds * spin);
        // With a range of 2, a phase of 30 degrees gives 1, and 270 gives -2.
        height = range * MathF.Sin(phase * Maths.Radians);
    }

    public void Move(Transform body) => body.SetPose(place + new Vector3(0, height, 0), Maths.AngleAxis(angle, Vector3.UnitY));
}
