namespace Brinefang;

public enum TouchControlsType { leash, dpad }

/// <summary>
/// Steers by where a finger is; a second one may boost. No run makes one of these schemes at present, for `MobileInput`
/// steers.
/// </summary>
public abstract class TouchControls : Component
{
    public bool m_boostWithRadiusCheck = true;
    public bool m_boostWithSecondTouch;

    protected Vector2 m_diffVec, m_diffVecNorm;   // the way that the finger asks for
    protected bool m_decelerate;                  // glides on, for the finger has gone
    protected bool m_isTouchObjsRendering;

    public abstract TouchControlsType TouchType { get; }
    public Vector2 SharkDesiredVel { get; protected set; }
    public TouchState CurrentTouchState { get; private set; }

    /// <summary>In pixels, and in the plane in which the shark swims.</summary>
    public Vector2 CurrentTouchPos { get; private set; }
    protected Vector3 m_currentTouchPosWorldSpace { get; private set; }

    protected static Player Shark => GameLogic.ms_player;
    bool IsTracked => CurrentTouchState is TouchState.pressed or TouchState.held;

    public abstract void CalcSharkDesiredVelocity(float speed, bool disableDecceleration);
    public abstract void ClearBoost(bool forceDecceleration);
    public virtual void SetTouchObjRendering(bool on) => m_isTouchObjsRendering = on;

    /// <summary>Whether the finger counts.</summary>
    protected abstract bool OnTouchPress();
    protected abstract bool OnTouchHeld();

    /// <summary>Whether the shark glides on.</summary>
    protected abstract bool OnTouchRelease();

    public virtual void UpdateTouchControls()
    {
        if (IsTracked) King.Presence.UserInactivityReset();
        if (GameInput.CurrentControlMethod is not (ControlMethod.touch or ControlMethod.webgl)) return;
        var finger = GameInput.CheckTouchState(0);
        CurrentTouchPos = GameInput.touchPosition[0];
        m_currentTouchPosWorldSpace = GameLogic.ms_gameCamera.Get<Camera>()!.ScreenToWorld(new(CurrentTouchPos, -CameraView.positionZ));
        Follow(finger);
        if (m_boostWithSecondTouch) Shark.Powers.SetAction(GameInput.CheckTouchState(1) is TouchState.pressed or TouchState.held || GameInput.Button0);
    }

    public void ReleaseTouch()
    {
        CurrentTouchState = TouchState.released;
        SetTouchObjRendering(false);
        m_decelerate = OnTouchRelease();
    }

    void Follow(TouchState finger)
    {
        if (finger == TouchState.released && IsTracked) ReleaseTouch();
        else if (finger == TouchState.held && IsTracked && OnTouchHeld()) CurrentTouchState = finger;
        else if (finger == TouchState.pressed && !IsTracked && OnTouchPress())
        {
            CurrentTouchState = finger;
            SetTouchObjRendering(true);
        }
        else if (finger == TouchState.none)
        {
            CurrentTouchState = finger;
            SetTouchObjRendering(false);
        }
    }
}
