namespace Brinefang;

public partial class InputManager : Component
{
    static readonly PerSession<InputManager?> instance = new();

    public static InputManager Instance { get => instance.Value!; private set => instance.Value = value; }

    protected override void OnCreate() => Instance = this;

    [Pending("never pressed")] public bool IsCancelDown() => false;
}
