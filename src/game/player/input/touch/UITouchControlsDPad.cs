/*
 * Steers by the way from the middle of a pad to the finger. The base class calls the press, held
 * and release methods, which keep `m_diffVec`, the boost and the look of the pad up to date.
 * `CalcSharkDesiredVelocity` makes the velocity from that way and, once the finger has gone,
 * counts `glided` up until the shark gets no more speed.
 */
namespace Brinefang;

/// <summary>A pad on the screen: the way from its middle to the finger steers, a long one boosts.</summary>
public class UITouchControlsDPad : TouchControls
{
    const string Pad = "GUIRoot/Canvas/TouchLayer/DPadCircle";
    const float m_decelerationTimeLimit = 1;   // seconds

    /// <summary>Always at the lower right; else where the finger comes down.</summary>
    public bool m_isFixed;

    float m_radiusToCheck = 40, m_boostRadiusToCheck = 50;   // pixels
    float glided;
    Vector2 middle;
    SceneObject? pad;
    Graphic? fill;

    public override TouchControlsType TouchType => TouchControlsType.dpad;

    protected override void OnStart()
    {
        // On a screen of 1920 by 1080, full speed comes at about 97 pixels, the boost at 162, and
        // the middle is (1536, 216).
        m_radiusToCheck = Device.ScreenSize.Y * 0.09f;
        m_boostRadiusToCheck = Device.ScreenSize.Y * 0.15f;
        middle = Device.ScreenSize * new Vector2(0.8f, 0.2f);
        pad = Scenes.Find(Pad);
        if (pad && pad.Find("DPadCircleFill") is { } part) fill = part.Get<Graphic>();
        if (fill) fill.Alpha = 0;
        SetTouchObjRendering(false);
    }

    public override void SetTouchObjRendering(bool on)
    {
        base.SetTouchObjRendering(on);
        if (pad) pad.SetActive(on);
    }

    public override void CalcSharkDesiredVelocity(float speed, bool disableDecceleration)
    {
        var share = Math.Clamp(m_diffVec.Length() / m_radiusToCheck, 0, 1);
        if (m_decelerate)
        {
            glided = disableDecceleration ? m_decelerationTimeLimit : glided + Clock.Delta;
            m_decelerate = glided < m_decelerationTimeLimit;
            if (!m_decelerate) m_diffVec = m_diffVecNorm = Vector2.Zero;
            // Takes seconds for a share, which holds only while the limit is 1: after 0.25 s,
            // three quarters are left. Past the limit the factor can be negative, but the
            // direction is zero by then.
            share *= 1 - glided;
        }
        SharkDesiredVel = m_diffVecNorm * speed * share;
    }

    public override void ClearBoost(bool forceDecceleration)
    {
        if (!forceDecceleration) return;
        glided = 0;
        m_decelerate = true;
    }

    /// <summary>Where something in the world is on the canvas, seen from its middle.</summary>
    public static Vector2 WorldToLocalPoint(Camera camera, Vector3 place, UiRect canvas)
    {
        var seen = camera.WorldToViewport(place);
        // A viewport point of (0.75, 0.5) on a canvas of 1000 by 600 gives (250, 0).
        return (new Vector2(seen.X, seen.Y) - new Vector2(0.5f)) * canvas.Size;
    }

    protected override bool OnTouchPress()
    {
        var away = Vector2.Abs(CurrentTouchPos - middle);
        // Tests a square around the middle. A finger turned away here can't slide in later, as the
        // base class starts to follow only on a press.
        if (m_isFixed && MathF.Max(away.X, away.Y) > m_radiusToCheck) return false;
        if (!m_isFixed && King._FlowManager.State != FlowManager.EState.InGame) return false;
        if (!m_isFixed) middle = CurrentTouchPos;
        return OnTouchHeld();
    }

    protected override bool OnTouchHeld()
    {
        m_decelerate = false;
        m_diffVec = CurrentTouchPos - middle;
        m_diffVecNorm = Maths.Normalized(m_diffVec);
        Shark.Powers.SetAction(m_boostWithRadiusCheck && m_diffVec.Length() >= m_boostRadiusToCheck);
        if (!fill) return true;
        fill.Alpha = Math.Clamp(m_diffVec.Length() / m_radiusToCheck, 0, 1);
        // Turned from the diagonal: a finger up and to the right by equal parts gives 0 degrees,
        // one straight to the right gives -45.
        fill.Transform.LocalRotation = Maths.FromEuler(0, 0, MathF.Atan2(m_diffVec.Y, m_diffVec.X) * Maths.Degrees - 45);
        return true;
    }

    protected override bool OnTouchRelease()
    {
        Shark.Powers.SetAction(false);
        // `m_diffVec` keeps its last value, which gives the glide its direction and starting
        // speed.
        glided = 0;
        return true;
    }
}
