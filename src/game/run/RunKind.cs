namespace Brinefang;

/// <summary>
/// The usual run. Whatever is different in another one derives from this and stands beside its feature. Whoever starts a
/// run says its kind, so that nothing can be left set from an earlier one.
/// </summary>
public class RunKind
{
    static readonly PerSession<RunKind> now = new(static () => new());

    /// <summary>Of the run that is being loaded or played, until it is unloaded; in menus the usual one.</summary>
    public static RunKind Now { get => now.Value; internal set => now.Value = value; }

    // Before

    /// <summary>The scene that takes the place of the sea. Who plays there does without missions, map and protection.</summary>
    public virtual string? World => null;

    /// <summary>What the loading screen says meanwhile; null for its usual tips.</summary>
    public virtual IReadOnlyList<SceneObject>? TipsOf(LoadingScreenManager screen) => null;

    /// <summary>What the shark takes along; some of it may be missing. Nothing before the first run.</summary>
    public virtual IEnumerable<Accessory?> Gear => App.ms_InventoryManager is { } packed ? packed.m_inGameAccessoryRefs : [];

    /// <summary>Explains its rules where they are new to the player. The run waits until the popup is closed.</summary>
    public virtual UIPopup? ExplainRules() => null;

    /// <summary>A page of its own says how to steer.</summary>
    public virtual bool HasOwnControls => false;

    // In the sea

    /// <summary>The world stands, and play begins.</summary>
    public virtual void Begin() { }

    /// <summary>Every frame.</summary>
    public virtual void Tick() { }

    /// <summary>For a bar or a clock of its own.</summary>
    public virtual void AddTo(UIHudManager hud) { }

    /// <summary>The HUD's clock is written by the run itself.</summary>
    public virtual bool HasOwnClock => false;

    /// <summary>Why gates that open now and then stay shut, as a text's key; null where they don't.</summary>
    public virtual string? KeepsGatesShut => null;

    /// <summary>How far its event has come, from 0 to 1, for spawners that wait for that; null without one.</summary>
    public virtual float? Progress => null;

    /// <summary>Something fell that brings points of an event. False when they don't count here.</summary>
    protected virtual bool Collect(int points) => false;

    /// <summary>One of them has reached the HUD, or a coin.</summary>
    public virtual void OnPrizeArrived() { }

    /// <summary>Points that count fly to the HUD.</summary>
    public void CollectAt(Vector3 place, int points)
    {
        if (points > 0 && Collect(points)) CoinsDealer.Instance.InstantiateCoins(place, points, isTrash: true);
    }

    /// <summary>Its time has run out: a life would be paid for nothing.</summary>
    public bool IsOver { get; set; }

    // After

    /// <summary>Of its coins and gems, in reports.</summary>
    public virtual VelkAnalytics.CURRENCY_SOURCES Source => VelkAnalytics.CURRENCY_SOURCES.GameRun;

    /// <summary>As reports call it.</summary>
    public virtual string Mode => "PVE";

    /// <summary>As reports call the button that starts it.</summary>
    public virtual VelkAnalytics.EUIButton PlayButton => VelkAnalytics.EUIButton.play_icon;

    /// <summary>The duel that it belongs to; null for none.</summary>
    public virtual long? Match => null;

    /// <summary>The shark is only tried.</summary>
    public virtual bool IsTrial => false;

    /// <summary>As daily tasks know it.</summary>
    public virtual int ModeInTasks => 1;

    /// <summary>What the run has brought its event. The results show it in place of tokens; null for none.</summary>
    public virtual int? Gathered => null;

    /// <summary>The player has seen enough of the results.</summary>
    public virtual void Leave(Popup_ResultsScreen results) => results.Leave();

    /// <summary>Opens the menu that the player came from; null for the main menu.</summary>
    public virtual Action? OpenMenu => null;

    /// <summary>Over the main menu, before anything else speaks up. False when there is nothing to show.</summary>
    public virtual bool TryDisplayPopup() => false;
}
