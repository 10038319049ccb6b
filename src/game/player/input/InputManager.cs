namespace Brinefang;

public partial class InputManager : Component
{
    static readonly PerSession<InputManager?> instance = new();

    public static InputManager Instance { get => instance.Value!; private set => instance.Value = value; }

    protected override void OnCreate() => Instance = this;

    public ControlMethod CurrentControlMethod { get; set; } = ControlMethod.touch;
    public bool mHasGamePadConnected { get; private set; }

    [Pending("only the arrow keys steer")]
    public Vector2 GetMoveDirection() => Maths.Normalized(new Vector2(
        (Input.Held(Key.RightArrow) ? 1 : 0) - (Input.Held(Key.LeftArrow) ? 1 : 0),
        (Input.Held(Key.UpArrow) ? 1 : 0) - (Input.Held(Key.DownArrow) ? 1 : 0)));

    [Pending("only the space bar boosts")]
    public bool IsBoosting() => Input.Held(Key.Space);

    [Pending("never pressed")] public bool IsCancelDown() => false;
}
