using System.Collections;

namespace Brinefang;

/// <summary>Everything that the player can do, by name. The table beside this file binds it to keys, mouse, gamepads and fingers.</summary>
public sealed partial class PlayerControl : IEnumerable<InputAction>, IDisposable
{
    public PlayerControl()
    {
        using var table = new StreamReader(typeof(PlayerControl).Assembly.GetManifestResourceStream("PlayerControl.json")!);
        asset = InputActions.Parse(table.ReadToEnd());
        Player = new PlayerActions(asset.Map("Player"));
        UI = new UIActions(asset.Map("UI"));
        Touch = new TouchActions(asset.Map("Touch"));
    }

    public InputActions asset { get; }
    public PlayerActions Player { get; }
    public UIActions UI { get; }
    public TouchActions Touch { get; }

    public string? bindingMask { get => asset.BindingMask; set => asset.BindingMask = value; }
    public IReadOnlyList<InputDevice>? devices { get => asset.Devices; set => asset.Devices = value; }
    public IReadOnlyList<ControlScheme> controlSchemes => asset.Schemes;
    public IEnumerable<InputBinding> bindings => asset.Bindings;

    public ControlScheme GamePadScheme => Scheme("GamePad");
    public ControlScheme KeyboardMouseScheme => Scheme("Keyboard&Mouse");
    public ControlScheme TouchScreenScheme => Scheme("TouchScreen");
    public ControlScheme JoystickScheme => Scheme("Joystick");

    public void Enable() => asset.Enable();
    public void Disable() => asset.Disable();
    public void Dispose() => asset.Dispose();
    public bool Contains(InputAction action) => asset.Contains(action);

    public InputAction? FindAction(string nameOrId, bool throwIfNotFound = false) =>
        asset.Find(nameOrId) ?? (throwIfNotFound ? throw new ArgumentException($"There is no action \"{nameOrId}\"") : null);

    /// <summary>The place of the first binding of a group among those of its map; -1 without one.</summary>
    public int FindBinding(string mask, out InputAction? action)
    {
        foreach (var map in asset.Maps)
            for (var i = 0; i < map.Bindings.Count; i++)
            {
                if (!map.Bindings[i].Groups.Contains(mask)) continue;
                action = map[map.Bindings[i].Action];
                return i;
            }
        action = null;
        return -1;
    }

    public IEnumerator<InputAction> GetEnumerator() => asset.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    ControlScheme Scheme(string name) => asset.Schemes.First(scheme => scheme.Name == name);
}
