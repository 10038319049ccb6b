/*
 * Steers the shark along a leash from itself to the finger. `UpdateTouchControls` in the base
 * class leads to the press, held and release methods, which set the leash through `Lead` and
 * decide on the boost; `CalcSharkDesiredVelocity` turns the leash into a velocity. After
 * `ClearBoost`, or a release without a swipe, `m_decelerate` is set and `Glide` brakes the shark
 * on its way to the last target. The trail of stamps tells a swipe and can also place the circles.
 */
namespace Brinefang;

/// <summary>Pulls the shark towards the finger. A long leash boosts, and so does a swipe.</summary>
public class TouchControlsLeash : TouchControls
{
    public enum TrailVisualType { StraightLine, Trail }

    const int MaxTrailLen = 10;
    const float m_trailStampTimeLimit = 0.05f;
    const float SlowestShare = 0.2f;   // of the speed, on the shortest leash
    const float ArrivedAt = 0.1f;      // units

    public TrailVisualType visualType;
    public bool m_boostWithSwipeGesture = true;

    // Units of the sea
    public float m_boostRadiusToCheckX = 8, m_boostRadiusToCheckY = 6;
    public float m_boostSlowdownDistance = 10;
    public float m_maxClickDistanceInWorld = 3.5f;

    /// <summary>Shown ten times along the leash.</summary>
    public SceneObject? m_circle;

    readonly List<(Vector2 Pixels, Vector3 Place)> trail = [];
    readonly List<SceneObject> circles = [];
    float trailTimer, wayLeft;
    Vector3 target;

    public override TouchControlsType TouchType => TouchControlsType.leash;

    protected override void OnStart()
    {
        // The clones must exist before `SetTouchObjRendering` can hide them. Without `m_circle`
        // the list stays empty and no leash is drawn.
        for (var i = 0; i < MaxTrailLen && m_circle; i++) circles.Add(m_circle.Instantiate(Object));
        SetTouchObjRendering(false);
    }

    public override void SetTouchObjRendering(bool on)
    {
        base.SetTouchObjRendering(on);
        foreach (var circle in circles) circle.SetActive(on);
    }

    public override void UpdateTouchControls()
    {
        base.UpdateTouchControls();
        if (m_isTouchObjsRendering) PlaceCircles();
    }

    public override void CalcSharkDesiredVelocity(float speed, bool disableDecceleration)
    {
        var length = m_diffVec.Length();
        // With the default distance, a leash of 1.75 gives half the speed, 3.5 or more all of it.
        var share = Math.Clamp(length / m_maxClickDistanceInWorld, SlowestShare, 1);
        if (m_decelerate) share *= Glide(length);
        SharkDesiredVel = m_diffVecNorm * speed * share;
    }

    public override void ClearBoost(bool forceDecceleration)
    {
        // Sets a target straight ahead for `Glide` to brake towards: with the default 10 units,
        // half the speed is left after 5. A finger still held ends this at its next update.
        Lead(Shark.position + new Vector3(m_diffVecNorm, 0) * m_boostSlowdownDistance);
        m_decelerate = true;
    }

    protected override bool OnTouchPress()
    {
        trail.Clear();
        trailTimer = 0;
        return OnTouchHeld();
    }

    protected override bool OnTouchHeld()
    {
        m_decelerate = false;
        Lead(m_currentTouchPosWorldSpace);
        // The limits form a rectangle around the shark, so either axis alone is enough.
        var isLong = MathF.Abs(m_diffVec.X) >= m_boostRadiusToCheckX || MathF.Abs(m_diffVec.Y) >= m_boostRadiusToCheckY;
        Shark.Powers.SetAction(isLong && m_boostWithRadiusCheck);
        if (!isLong) StampTrail();
        return true;
    }

    protected override bool OnTouchRelease()
    {
        // `trail[0]` is the oldest stamp kept. On a screen 1080 high the finger must be more than
        // 270 pixels from it. After a swipe the leash stays as it was, and the shark swims on
        // without braking.
        var swiped = m_boostWithSwipeGesture && trail.Count > 0 && Vector2.Distance(trail[0].Pixels, CurrentTouchPos) > Device.ScreenSize.Y / 4;
        Shark.Powers.SetAction(swiped);
        return !swiped;
    }

    void Lead(Vector3 to)
    {
        target = to;
        // Lets the first comparison in `Glide` succeed, whatever the distance.
        wayLeft = float.PositiveInfinity;
        m_diffVec = new(to.X - Shark.position.X, to.Y - Shark.position.Y);
        m_diffVecNorm = Maths.Normalized(m_diffVec);
    }

    void StampTrail()
    {
        trailTimer += Clock.Delta;
        if (trailTimer < m_trailStampTimeLimit) return;
        trailTimer = 0;
        if (trail.Count == MaxTrailLen) trail.RemoveAt(0);
        trail.Add((CurrentTouchPos, m_currentTouchPosWorldSpace));
    }

    /// <summary>Slower and slower, until it is there or comes no nearer.</summary>
    float Glide(float length)
    {
        var left = new Vector2(target.X - Shark.position.X, target.Y - Shark.position.Y).Length();
        // The distance must shrink from call to call, so a shark that is blocked or has passed the
        // target stops. A second call before it has moved ends the glide too.
        if (left >= ArrivedAt && left < wayLeft)
        {
            wayLeft = left;
            return Math.Clamp(left / length, 0, 1);
        }
        m_decelerate = false;
        m_diffVec = m_diffVecNorm = Vector2.Zero;
        SetTouchObjRendering(false);
        return 0;
    }

    void PlaceCircles()
    {
        // On the straight line circle 0 lies at the finger's end, and the last of ten a tenth of
        // the way out from the shark.
        for (var i = 0; i < circles.Count; i++)
            circles[i].Transform.Position = visualType == TrailVisualType.Trail && i < trail.Count ? trail[i].Place
                : Shark.position + new Vector3(m_diffVec, 0) * (1 - (float)i / circles.Count);
    }
}
