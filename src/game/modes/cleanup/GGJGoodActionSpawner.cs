/*
 * Lets the player plant a tree by staying at a spot. OnStart shows the empty spot or the tree as
 * far as it has grown; entering the trigger with a seed calls Begin, OnUpdate counts the seconds,
 * and Plant finishes the work. Leaving or dying calls End, which undoes the slowing. The counter
 * exists just while planting goes on, so it also serves as the sign for that.
 */
namespace Brinefang;

/// <summary>A spot for a tree: a shark with a seed that stays there for some seconds plants it, and it grows with later runs.</summary>
public sealed class GGJGoodActionSpawner : Component
{
    const float SlowWhilePlanting = 0.7f;
    const int Blinks = 4;
    static readonly Color Yellow = new(1, 0.9f, 0.2f), Red = new(1, 0.2f, 0.2f);

    /// <summary>The empty spot, the young tree, and the older ones. Each stands where the child of the same place does.</summary>
    public SceneObject[] m_ggjActionPrefabs = [];
    public SceneObject m_counterPrefab = null!;

    GGJ_HUD_CountDown? m_counter;
    SceneObject? m_currentInstance;
    float mSecondsToDoGoodAction;
    bool isDone;

    static GlobalCleanUp Event => GGJManager.Instance.Global;
    static Player Shark => GameLogic.ms_player;

    protected override void OnStart()
    {
        // Trees are found by the name of the spot's object, so each spot needs its own name and
        // must keep it.
        var tree = Event.GetGGJGoodActionData(Object.Name);
        isDone = tree is not null || GGJManager.Instance.mIsTidewell;
        // Stage 0 is the empty spot, so a tree's state is moved up by one and held at the last
        // prefab: with four prefabs, state 1 shows stage 2 and state 5 shows stage 3.
        Place(tree is null ? 0 : Math.Min(Event.StateOf(tree) + 1, m_ggjActionPrefabs.Length - 1));
    }

    void Place(int stage)
    {
        if (m_currentInstance) Destroy(m_currentInstance);
        var anchor = Object.Children[stage].Transform;
        m_currentInstance = m_ggjActionPrefabs[stage].Instantiate(position: anchor.Position, rotation: anchor.Rotation);
    }

    protected override void OnTriggerEnter(Collider other)
    {
        // IsDoingGoodAction is shared by the spots, so only one tree is planted at a time.
        if (isDone || !Player.IsBody(other) || Shark.isDead || Event.IsDoingGoodAction || !HUD_GGJ_Seeds.Instance) return;
        HUD_GGJ_Seeds.Instance.TokensStartBlink(Event.CurrentTokensAmount > 0 ? Yellow : Red, Blinks);
        if (Event.CurrentTokensAmount > 0) Begin();
        else Signals.Show(Localization.Get("IG_GET_MORE_SEEDS"));
    }

    protected override void OnTriggerExit(Collider other)
    {
        // Harmless when nothing was begun, as End returns without a counter.
        if (Player.IsBody(other)) End();
    }

    void Begin()
    {
        (mSecondsToDoGoodAction, Event.IsDoingGoodAction) = (0, true);
        // Multiplied here and divided in End, so other changes to the speed in between are kept;
        // the two must stay in pairs.
        Shark.Steering.m_speedModifier *= SlowWhilePlanting;
        m_counter = GUIRoot.Instance.SetMenuLayer(m_counterPrefab, cleanLayer: false).Get<GGJ_HUD_CountDown>()!;
    }

    void End()
    {
        // Makes a second call do nothing, so the speed is not divided twice.
        if (!m_counter) return;
        Shark.Steering.m_speedModifier /= SlowWhilePlanting;
        Event.IsDoingGoodAction = false;
        Destroy(m_counter.Object);
        m_counter = null;
    }

    protected override void OnUpdate()
    {
        if (App.paused || !m_counter) return;
        mSecondsToDoGoodAction += Clock.Delta;
        // With a countdown of 5 seconds and 2 gone, the label gets 3 and the ring 0.4.
        m_counter.UpdateCounter(Event.GoodActionCountDown - mSecondsToDoGoodAction, mSecondsToDoGoodAction / Event.GoodActionCountDown);
        if (Shark.isDead) End();
        else if (mSecondsToDoGoodAction >= Event.GoodActionCountDown) Plant();
    }

    void Plant()
    {
        isDone = true;
        Event.OnGoodActionDone(Object.Name);
        // Has to run before End, which destroys the counter whose position it uses. The young tree
        // appears when the display calls back.
        HUD_GGJ_Seeds.Instance.PlantTree(m_counter!.Transform.Position, () => Place(1));
        End();
    }
}

/// <summary>The seconds until a tree is planted, in a ring that fills.</summary>
public sealed class GGJ_HUD_CountDown : Component
{
    public RichLabel m_countDownLabel = null!;
    public Image m_fillCircle = null!;

    public void UpdateCounter(float time, float factor)
    {
        // Rounded up, so 2.1 shows 3, and kept from falling below 0 when the last frame
        // overshoots.
        m_countDownLabel.Text = $"{MathF.Max(MathF.Ceiling(time), 0)}";
        m_fillCircle.FillAmount = factor;
    }
}
