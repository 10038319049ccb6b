namespace Brinefang;

/// <summary>Has a finger steer by one of the schemes that no run uses, in place of the joystick.</summary>
public sealed class SteeringTrial : Component
{
    public TouchControls m_scheme = null!;

    /// <summary>What the scheme shows on the screen, if anything.</summary>
    public SceneObject? m_onScreen;

    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action>
    {
        ["steer leash"] = static () => Start("debug/Leash"),
        ["steer pad"] = static () => Start("debug/Pad"),
    };

    static void Start(string scheme)
    {
        foreach (var old in Scenes.FindAllByType<SteeringTrial>()) Destroy(old.Object);
        foreach (var joystick in Scenes.FindAllByType<MobileInput>()) joystick.Object.SetActive(false);
        Content.Load<SceneObject>(scheme)!.Instantiate();
    }

    protected override void OnCreate()
    {
        if (m_onScreen) m_onScreen.Instantiate(Scenes.Find("GUIRoot/Canvas/TouchLayer"));
    }

    protected override void OnUpdate()
    {
        if (App.paused || GameLogic.ms_player is var shark && !shark) return;
        m_scheme.UpdateTouchControls();
        m_scheme.CalcSharkDesiredVelocity(1, disableDecceleration: false);
        (InputManager.Instance.TouchMoveDir, InputManager.Instance.TouchBoosting) = (m_scheme.SharkDesiredVel, shark.Boost.isBoosting);
    }
}
