namespace Brinefang;

/// <summary>
/// Opens a run, if the game camera carries it: the shark falls from the sky towards a camera just above the water, roars and
/// bites, and the screen is black for a moment. The camera takes its place and turn from here.
/// </summary>
public sealed class IntroCinematic : Component
{
    const float cinematicFOV = 15;
    const float MostBiteSpeed = 0.34f;
    const float SecondsToLift = 0.35f;
    const float DivesTo = 8;   // units below the surface, while it is black
    const float UsualBiteStart = 30, UsualBiteEnd = 4, UsualBiteSpeed = 0.15f;

    // Above the water
    public float sharkDropHeightAboveWater = 100;
    public float cameraHeightAboveWater = 5;
    public float blackOutDuration = 1.5f;

    /// <summary>What is black then, lifts from the sea.</summary>
    public FadePanel? m_darkPrefab;

    /// <summary>Only a player's very first run opens like this.</summary>
    public bool m_onlyForNewcomers;

    /// <summary>The sky behind the falling shark, placed from where it starts.</summary>
    public SceneObject? m_sharkFallSkyPrefab;
    public Vector3 m_sharkFallSkyPosOffset = new(0, 100, 0);
    public Vector3 m_sharkFallSkyRot = new(180, 0, 0);
    public Vector3 m_sharkFallStartRot = new(0, 90, 0);

    /// <summary>From the camera to where the roar is heard.</summary>
    public Vector3 soundOffset = new(0, -4, 0);

    /// <summary>By shark: how high above the camera the bite starts and the fall ends, and how fast the bite plays at most.</summary>
    public float[] cfHeightOffsetAtWhichToStartAnim = [30, 30, 30, 34];
    public float[] cfHeightOffsetAtWhichToEndAnim = [];
    public float[] cfAnimScale = [0.15f, 0.15f, 0.2f];

    SceneObject? backdrop;
    Camera view = null!;
    (float FOV, Color Background, int Layers) usual;
    bool playedAnim;
    float blackOutTimer;

    public Vector3 OutputPosition { get; private set; }
    public Quaternion OutputRotation { get; private set; } = Quaternion.Identity;

    static Player Shark => GameLogic.ms_player;
    float CameraHeight => GameLogic.WaterHeight + cameraHeightAboveWater;

    protected override void OnCreate()
    {
        if (m_onlyForNewcomers && (QuickStart.Playing || Counters.m_GameLoopCount != 1)) Enabled = false;
    }

    protected override void OnStart()
    {
        Shark.Holds.Still.Take(this);
        if (m_sharkFallSkyPrefab)
            backdrop = m_sharkFallSkyPrefab.Instantiate(position: Shark.position + m_sharkFallSkyPosOffset, rotation: Maths.FromEuler(m_sharkFallSkyRot));
        Shark.Transform.SetPose(Shark.position with { Y = GameLogic.WaterHeight + sharkDropHeightAboveWater }, Maths.FromEuler(m_sharkFallStartRot));
        FollowMouth();
        OutputRotation = Maths.LookRotation(Vector3.UnitY, Vector3.UnitX);
        view = Get<Camera>()!;
        usual = (view.FieldOfView, view.Background, view.Layers);
        (view.FieldOfView, view.Background) = (cinematicFOV, Color.Black);
        view.Layers &= ~(1 << Layers.Named("Backdrop"));
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        if (UIHudManager.Instance is { IsShown: true } hud) hud.ShowHUD(false);
        var height = Shark.position.Y - CameraHeight;
        var shark = App.ms_sharkStats.currentShark;
        var biteStart = Of(shark, cfHeightOffsetAtWhichToStartAnim, UsualBiteStart);
        if (height > biteStart) FollowMouth();
        else if (height < biteStart && height > Of(shark, cfHeightOffsetAtWhichToEndAnim, UsualBiteEnd)) Bite(Of(shark, cfAnimScale, UsualBiteSpeed));
        else BlackOut();
    }

    static float Of(SharkType shark, float[] values, float usual) => (int)shark < values.Length ? values[(int)shark] : usual;

    void FollowMouth()
    {
        var mouth = Util.FindSubObject(Shark, "MouthPoint");
        OutputPosition = (mouth ? mouth.Transform.Position : Shark.position) with { Y = CameraHeight };
    }

    void Bite(float speed)
    {
        if (!playedAnim)
        {
            playedAnim = true;
            Signals.PlayAt(Transform.Position + soundOffset, SoundPlayer.SoundEffect.sfx_IntroRoar);
            Shark.animControl.PlayAttack();
        }
        FollowMouth();
        Shark.animControl.SetLocalRateScale(Math.Clamp(speed, 0, MostBiteSpeed));
    }

    void BlackOut()
    {
        if (blackOutTimer < blackOutDuration)
        {
            view.Layers = 0;
            blackOutTimer += Clock.Delta;
            return;
        }
        (view.FieldOfView, view.Background, view.Layers) = usual;
        GameLogic.ms_gameCamera.m_state = GameCamera.State.ahead;
        Shark.Holds.Still.Release(this);
        Shark.velocity = Vector3.Zero;
        // No longer head first
        Shark.Transform.SetPose(Shark.position with { Y = MathF.Min(Shark.position.Y, GameLogic.WaterHeight - DivesTo) }, Quaternion.Identity);
        if (UIHudManager.Instance is { } hud) hud.ShowHUD(true);
        if (m_darkPrefab) m_darkPrefab.Instantiate(Object).FadeIn(SecondsToLift, Color.Black);
        Destroy(backdrop);
        Destroy(this);
    }
}
