using System.Collections;

using Area = Brinefang.AreaTransitionManager.Area;

namespace Brinefang;

/// <summary>
/// A swirling gate to another area. It is open for players who own a large enough shark, and takes in the shark that stays
/// close for a moment.
/// </summary>
public class AreaTransitionPortal : Component
{
    const float SecondsBetweenLooks = 0.333f;
    const float SecondsOfRest = 5;
    const string Ticket = "Titanic Ticket";

    public Area m_areaTransitionDestination;

    /// <summary>Seconds that a shark has to stay.</summary>
    public float m_entranceDelay = 1;
    public float m_playerTriggerRadius = 7.5f;

    /// <summary>The largest shark that the player owns must be higher than this one, or be this one with such a level.</summary>
    public SharkType m_minShark = SharkType.reef;
    public int m_minSharkLevel = 8;
    public string m_unlockString = "IG_PORTAL_LOCKED";

    /// <summary>Shown once when a ticket was spent.</summary>
    public SceneObject? m_ticketObject;

    /// <summary>Width of the spiral that draws the shark in, from its start to its end.</summary>
    public Curve m_suckRadiusCurve = new([new(0, 0), new(1, 1)]);

    /// <summary>Frames the gate while it is open.</summary>
    public TriggerBossCam? triggerBossCam;

    /// <summary>Where more than a shark can be asked for.</summary>
    static readonly PerSession<Dictionary<Area, Dictionary<string, object?>>> criteria = new(static () => new()
    {
        [Area.Titanic] = new() { ["MinSharkOwned"] = nameof(SharkType.mako) },
    });

    protected bool m_portalOpen;
    protected GateLook look = null!;
    bool m_playTickedAnimation, m_tellsThatItLeadsNowhere = true;
    Routine? entry;

    /// <summary>Seconds until it takes the shark in again.</summary>
    [NotAuthored] public float m_waitingTimer;

    static Player Shark => GameLogic.ms_player;
    Inventory.Item? Tickets =>
        m_areaTransitionDestination == Area.Titanic && King._Instance ? App.ms_InventoryManager.TheInventory.FindItemByName(Ticket) : null;
    public bool HasTickets() => Tickets is { m_quantity: > 0 };

    /// <summary>A lock keeps it closed, and a ticket opens it.</summary>
    public virtual bool HasToUseATicket() => false;

    public static void LoadRemoteConfiguration(RemoteConfigManager provider)
    {
        if (provider.GetVariableObject("GamePortals.Titanic.OpenPortal-Criteria", null) is Dictionary<string, object?> asked)
            criteria.Value[Area.Titanic] = asked;
    }

    public void SetWaitingTime() => m_waitingTimer = SecondsOfRest;

    /// <summary>Shows whether a lock keeps it closed.</summary>
    public virtual void ChangePortalMaterial() { }

    protected override void OnCreate() => look = Get<GateLook>()!;

    protected override void OnStart()
    {
        UpdatePortalState();
        UpdatePortalFxState();
        Run(CR_CheckPlayerDistance());
    }

    IEnumerator CR_CheckPlayerDistance()
    {
        var inside = false;
        while (true)
        {
            if (!CanEnterPortal()) m_waitingTimer = MathF.Max(m_waitingTimer - SecondsBetweenLooks - Clock.Delta, 0);
            else if (Vector2.Distance(Shark.position.AsVector2(), Transform.Position.AsVector2()) < m_playerTriggerRadius != inside)
            {
                inside = !inside;
                if (inside) OnPlayerEnter();
                else OnPlayerExit();
            }
            yield return Wait.Seconds(SecondsBetweenLooks);
        }
    }

    public bool CanEnterPortal() =>
        !App.paused && Shark && !Shark.isDead && m_areaTransitionDestination != Area.None &&
        AreaTransitionManager.Instance is { } areas && !areas.IsInTransition && m_waitingTimer == 0;

    public bool IsPortalUnlockedForShark()
    {
        if (!King._Instance) return true;   // somebody looks at the sea alone
        var destination = m_areaTransitionDestination;
        if (criteria.Value.TryGetValue(destination, out var asked)) return ContentCriteria.MeetsCriteria(asked, $"[OpenPortal] {destination}: ");
        var sharks = App.ms_sharkStats;
        var highest = sharks.Unlocks.GetHighestOwnedShark();
        return highest > m_minShark || (highest == m_minShark && sharks.GetStats(highest).progress.sizeLevel >= m_minSharkLevel);
    }

    /// <summary>There is a way to its area, and a world at its end. Worlds are loaded after the gates.</summary>
    bool LeadsSomewhere()
    {
        var destination = m_areaTransitionDestination;
        if (SeaMap.Of(destination) is not null && AreaTransitionManager.Instance!.m_areaTransitions.Exists(one => one.area == destination)) return true;
        if (m_tellsThatItLeadsNowhere) VelkLogger.LogError($"{Object.Path} leads nowhere: {destination} has no world or no AreaTransition");
        m_tellsThatItLeadsNowhere = false;
        return false;
    }

    public void OnPlayerEnter()
    {
        if (!LeadsSomewhere()) Close();
        else if (IsPortalUnlockedForShark()) BeginOpeningPortal();
        else FloatingText.Resting(Localization.Get(m_unlockString), Transform.Position);
    }

    public void OnPlayerExit() => Stop(entry);

    void Close()
    {
        m_portalOpen = false;
        UpdatePortalFxState();
    }

    public virtual void BeginOpeningPortal() => entry = Delay(m_entranceDelay, TryEnterPortal);

    void TryEnterPortal()
    {
        if (CanEnterPortal()) EnterPortal();
    }

    public virtual void EnterPortal()
    {
        Counters.Add(Counters.ETotal.AreaPortalsEntered, 1);
        VelkAnalytics.ReportAreaPortalEntered(m_areaTransitionDestination.ToString());
        if (m_playTickedAnimation && m_ticketObject) m_ticketObject.Instantiate(position: Transform.Position);
        m_playTickedAnimation = false;
        var areas = AreaTransitionManager.Instance!;
        areas.CreateVortexAreaTransition(areas.GetAreaTransition(m_areaTransitionDestination), suckIn: true, Transform.Position, m_suckRadiusCurve).Begin();
        UpdatePortalState();
        UpdatePortalFxState();
        if (UIHudManager.Instance) UIHudManager.Instance.Abilities.HideAbilityButton(true);
    }

    protected void SpendTicket()
    {
        var tickets = Tickets!;
        tickets.m_quantity--;
        m_playTickedAnimation = true;
        Signals.Show(Texts.Fill(Localization.Get("IG_PORTAL_TICKET_USED"), tickets.m_quantity), style: ScreenMessage.EPresetStyle.InfoBlink);
        VelkAnalytics.ReportConsumableUsed(Ticket);
    }

    public virtual void UpdatePortalState() => m_portalOpen = IsPortalUnlockedForShark();

    public void UpdatePortalFxState()
    {
        if (triggerBossCam) triggerBossCam.Enabled = m_portalOpen;
        look.Show(m_portalOpen);
    }
}
