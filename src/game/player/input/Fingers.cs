namespace Brinefang;

/// <summary>The first two fingers, or the mouse for the first, as maps and lists follow them. Positions are pixels of the screen.</summary>
public sealed class Fingers
{
    public delegate void StartTouch(Vector2 position, float time);
    public delegate void EndTouch(Vector2 position, float time);

    readonly PlayerControl.TouchActions touch;

    /// <summary>The first finger came down or went up, at this second since the start of the game.</summary>
    public event StartTouch? OnStartTouchEvent;
    public event EndTouch? OnEndTouchEvent;

    public Vector2 InitialPrimaryTouch { get; private set; }
    public Vector2 InitialSecondaryTouch { get; private set; }

    /// <summary>The first finger is down.</summary>
    public bool IsPan { get; private set; }

    /// <summary>The second one, too.</summary>
    public bool IsZooming { get; private set; }

    public Fingers(PlayerControl.TouchActions touch)
    {
        this.touch = touch;
        touch.PrimaryContact.Started += StartTouchPrimary;
        touch.PrimaryContact.Cancelled += EndTouchPrimary;
        touch.SecondaryTouchContact.Started += _ => (IsZooming, InitialSecondaryTouch) = (true, GetSecondaryTouchPosition());
        touch.SecondaryTouchContact.Cancelled += _ => (IsZooming, InitialSecondaryTouch) = (false, Vector2.Zero);
    }

    public Vector2 GetPrimaryTouchPosition() => touch.PrimaryFingerPosition.Value;
    public Vector2 GetSecondaryTouchPosition() => touch.SecondaryFingerPosition.Value;
    public void ResetTouch() => IsPan = IsZooming = false;

    void StartTouchPrimary(ActionEvent e)
    {
        var position = GetPrimaryTouchPosition();
        OnStartTouchEvent?.Invoke(position, (float)e.Time);
        (IsPan, InitialPrimaryTouch) = (true, position);
    }

    void EndTouchPrimary(ActionEvent e)
    {
        OnEndTouchEvent?.Invoke(GetPrimaryTouchPosition(), (float)e.Time);
        (IsPan, InitialPrimaryTouch) = (false, Vector2.Zero);
    }
}
