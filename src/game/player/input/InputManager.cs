namespace Brinefang;

public partial class InputManager : Component
{
    static readonly PerSession<InputManager?> instance = new();

    public static InputManager Instance { get => instance.Value!; private set => instance.Value = value; }

    protected override void OnCreate() => Instance = this;

    public ControlMethod CurrentControlMethod { get; set; } = ControlMethod.touch;
    public bool mHasGamePadConnected { get; private set; }

    [Pending("never pressed")] public bool IsCancelDown() => false;
}
