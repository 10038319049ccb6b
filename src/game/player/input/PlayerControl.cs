/*
 * Loads the table of input actions embedded in the assembly and hands it out as three typed maps,
 * for play, menus and touch. The constructor parses the table into one asset and takes the maps
 * from it by name; masks, devices, enabling and disposal go straight to that asset. A listener
 * implements the interface of a map and goes to `AddCallbacks`, which pairs its handlers with the
 * map's actions and subscribes them. `SetCallbacks` and `RemoveCallbacks` undo that through the
 * same pairing.
 */
using System.Collections;

namespace Brinefang;

/// <summary>Everything that the player can do, by name. The table beside this file binds it to keys, mouse, gamepads and fingers.</summary>
public sealed class PlayerControl : IEnumerable<InputAction>, IDisposable
{
    /// <summary>
    /// The names here must match those in the table. Without the embedded resource the stream is
    /// null, and `StreamReader` throws before any map is made.
    /// </summary>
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
    /// <summary>
    /// The asset was made by the constructor and belongs to this object, so whoever holds a
    /// `PlayerControl` must dispose it.
    /// </summary>
    public void Dispose() => asset.Dispose();
    public bool Contains(InputAction action) => asset.Contains(action);

    public InputAction? FindAction(string nameOrId, bool throwIfNotFound = false) =>
        asset.Find(nameOrId) ?? (throwIfNotFound ? throw new ArgumentException($"There is no action \"{nameOrId}\"") : null);

    /// <summary>The place of the first binding of a group among those of its map; -1 without one.</summary>
    public int FindBinding(string mask, out InputAction? action)
    {
        // Maps are tried in the asset's order, and the index starts from 0 again in each. If the
        // first match is the fourth binding of the second map, the result is 3, which means
        // nothing without knowing the map of `action`.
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

    /// <summary>
    /// Searched anew at each call. `First` throws `InvalidOperationException` when no scheme has
    /// exactly this name, capitals included.
    /// </summary>
    ControlScheme Scheme(string name) => asset.Schemes.First(scheme => scheme.Name == name);

    /// <summary>A map by its actions' names; listeners have one handler for each action.</summary>
    public abstract class ActionMap<TListener>(InputMap map) where TListener : class
    {
        /// <summary>
        /// Those who came through `AddCallbacks`, each once. Subscribing the same one twice would
        /// bring it every event twice.
        /// </summary>
        readonly List<TListener> listeners = [];

        public bool enabled => map.Enabled;
        public InputMap Get() => map;
        public void Enable() => map.Enabled = true;
        public void Disable() => map.Enabled = false;

        public void AddCallbacks(TListener? instance)
        {
            if (instance is null || listeners.Contains(instance)) return;
            listeners.Add(instance);
            foreach (var (action, handler) in Pairs(instance))
            {
                action.Started += handler;
                action.Performed += handler;
                action.Cancelled += handler;
            }
        }

        /// <summary>
        /// Works though `Pairs` makes new delegates here, since delegates with the same target and
        /// method are equal. It leaves `listeners` alone, because `SetCallbacks` calls it from
        /// within `ForEach`, which throws if the list changes meanwhile.
        /// </summary>
        public void UnregisterCallbacks(TListener instance)
        {
            foreach (var (action, handler) in Pairs(instance))
            {
                action.Started -= handler;
                action.Performed -= handler;
                action.Cancelled -= handler;
            }
        }

        public void RemoveCallbacks(TListener instance)
        {
            if (listeners.Remove(instance)) UnregisterCallbacks(instance);
        }

        /// <summary>From now on only this one.</summary>
        public void SetCallbacks(TListener? instance)
        {
            listeners.ForEach(UnregisterCallbacks);
            // Must come before `AddCallbacks`: an instance that was already listening would else
            // be found in the list and turned away, with its handlers just taken off. With null,
            // the map is left without listeners.
            listeners.Clear();
            AddCallbacks(instance);
        }

        /// <summary>In the order of the map's actions.</summary>
        protected abstract Action<ActionEvent>[] Handlers(TListener instance);

        /// <summary>
        /// Pairs by place, not by name. `Zip` stops at the shorter side without an error, so with
        /// nine actions and eight handlers the ninth action would reach nobody.
        /// </summary>
        IEnumerable<(InputAction, Action<ActionEvent>)> Pairs(TListener instance) => map.Actions.Zip(Handlers(instance));
    }

    public sealed class PlayerActions(InputMap map) : ActionMap<IPlayerActions>(map)
    {
        public InputAction Move { get; } = map["Move"];
        public InputAction Boost { get; } = map["Boost"];
        public InputAction Ultraskill { get; } = map["Ultraskill"];
        public InputAction Currency { get; } = map["Currency"];
        public InputAction Map { get; } = map["Map"];
        public InputAction Missions { get; } = map["Missions"];
        public InputAction LeftShoulder { get; } = map["LeftShoulder"];
        public InputAction Start { get; } = map["Start"];
        public InputAction Select { get; } = map["Select"];

        /// <summary>
        /// The properties above are found by name and don't depend on the order of `map.Actions`,
        /// but this list does: if Boost came first there, `OnMove` would hear it.
        /// </summary>
        protected override Action<ActionEvent>[] Handlers(IPlayerActions to) =>
            [to.OnMove, to.OnBoost, to.OnUltraskill, to.OnCurrency, to.OnMap, to.OnMissions, to.OnLeftShoulder, to.OnStart, to.OnSelect];
    }

    public sealed class UIActions(InputMap map) : ActionMap<IUIActions>(map)
    {
        public InputAction Navigate { get; } = map["Navigate"];
        public InputAction Submit { get; } = map["Submit"];
        public InputAction Cancel { get; } = map["Cancel"];
        public InputAction Point { get; } = map["Point"];
        public InputAction Click { get; } = map["Click"];
        public InputAction ScrollWheel { get; } = map["ScrollWheel"];
        public InputAction MiddleClick { get; } = map["MiddleClick"];
        public InputAction RightClick { get; } = map["RightClick"];

        /// <summary>
        /// A new action in this map needs a method in `IUIActions` and an entry here at the
        /// matching place; the compiler doesn't notice a missing entry.
        /// </summary>
        protected override Action<ActionEvent>[] Handlers(IUIActions to) =>
            [to.OnNavigate, to.OnSubmit, to.OnCancel, to.OnPoint, to.OnClick, to.OnScrollWheel, to.OnMiddleClick, to.OnRightClick];
    }

    public sealed class TouchActions(InputMap map) : ActionMap<ITouchActions>(map)
    {
        public InputAction PrimaryContact { get; } = map["PrimaryContact"];
        public InputAction PrimaryFingerPosition { get; } = map["PrimaryFingerPosition"];
        public InputAction SecondaryFingerPosition { get; } = map["SecondaryFingerPosition"];
        public InputAction SecondaryTouchContact { get; } = map["SecondaryTouchContact"];

        protected override Action<ActionEvent>[] Handlers(ITouchActions to) =>
            [to.OnPrimaryContact, to.OnPrimaryFingerPosition, to.OnSecondaryFingerPosition, to.OnSecondaryTouchContact];
    }

    /// <summary>
    /// Each method is subscribed to Started, Performed and Cancelled of its action alike, so an
    /// implementation that cares for just one of them must tell them apart itself.
    /// </summary>
    public interface IPlayerActions
    {
        void OnMove(ActionEvent context);
        void OnBoost(ActionEvent context);
        void OnUltraskill(ActionEvent context);
        void OnCurrency(ActionEvent context);
        void OnMap(ActionEvent context);
        void OnMissions(ActionEvent context);
        void OnLeftShoulder(ActionEvent context);
        void OnStart(ActionEvent context);
        void OnSelect(ActionEvent context);
    }

    public interface IUIActions
    {
        void OnNavigate(ActionEvent context);
        void OnSubmit(ActionEvent context);
        void OnCancel(ActionEvent context);
        void OnPoint(ActionEvent context);
        void OnClick(ActionEvent context);
        void OnScrollWheel(ActionEvent context);
        void OnMiddleClick(ActionEvent context);
        void OnRightClick(ActionEvent context);
    }

    public interface ITouchActions
    {
        void OnPrimaryContact(ActionEvent context);
        void OnPrimaryFingerPosition(ActionEvent context);
        void OnSecondaryFingerPosition(ActionEvent context);
        void OnSecondaryTouchContact(ActionEvent context);
    }
}
