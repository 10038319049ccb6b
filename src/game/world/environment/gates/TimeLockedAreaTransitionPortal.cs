/*
 * Holds an area gate shut by a TimeLock that PortalLocks hands out under the portal's name.
 * EnterPortal spends a ticket if the lock still runs, then locks anew and refreshes the gate.
 * UpdatePortalState lets the base decide first, then shuts the gate if the lock runs and there is
 * no ticket, and starts CR_UpdateCooldown. That coroutine drives the lamps from the time left and
 * refreshes the gate when none is left.
 */
using System.Collections;

namespace Brinefang;

/// <summary>A gate that closes for hours after each use. Its lamps light up one by one until it opens again; a ticket opens it earlier.</summary>
public sealed class TimeLockedAreaTransitionPortal : AreaTransitionPortal
{
    const float BlinkSeconds = 0.5f;

    public float m_hoursToOpenPortal = 12;

    bool m_cooldownUpdating;

    /// <summary>It outlives the run.</summary>
    public TimeLock TimeLock { get; private set; } = null!;

    public override bool HasToUseATicket() => HasTickets() && TimeLock.IsLocked();

    protected override void OnStart()
    {
        if (Name.Contains("VolcanoIsland"))
            m_hoursToOpenPortal = (float)RemoteConfigManager.Instance.GetVariableDouble("Portals.VolcanoIsland.PortalTime", m_hoursToOpenPortal);
        TimeLock = PortalLocks.GetTimeLockForPortal(Name, TimeSpan.FromHours(m_hoursToOpenPortal), overrideExistingCooldown: false);
        base.OnStart();
        ChangePortalMaterial();
    }

    public override void ChangePortalMaterial() => look.ShowTicket(HasToUseATicket());

    public override void UpdatePortalState()
    {
        base.UpdatePortalState();
        if (!m_portalOpen || !TimeLock.IsLocked() || HasTickets()) return;
        m_portalOpen = false;
        Run(CR_UpdateCooldown());
    }

    public override void BeginOpeningPortal()
    {
        if (RunKind.Now.KeepsGatesShut is { } reason) Signals.Show(Localization.Get(reason), style: ScreenMessage.EPresetStyle.InfoMiddle);
        else if (!TimeLock.IsLocked() || HasTickets()) base.BeginOpeningPortal();
        else
        {
            var soon = Localization.Get("IG_PORTAL_ALMOST_READY");
            FloatingText.Resting(TimeTexts.TimespanToFriendlyString(TimeLock.GetTimeUntilUnlocked(),
                Localization.Get("IG_PORTAL_INACTIVE"), soon), Transform.Position);
        }
    }

    public override void EnterPortal()
    {
        // Must come before Lock: HasToUseATicket asks the lock, so locking first would charge a
        // ticket for a gate that was open.
        if (HasToUseATicket()) SpendTicket();
        base.EnterPortal();
        TimeLock.Lock();
        UpdatePortalState();
        UpdatePortalFxState();
    }

    IEnumerator CR_UpdateCooldown()
    {
        // One loop at a time, or two would switch the same lamps.
        if (m_cooldownUpdating) yield break;
        m_cooldownUpdating = true;
        yield return Wait.Seconds(BlinkSeconds);
        var (lit, shines) = (0, true);
        while (!m_portalOpen)
        {
            yield return Wait.Seconds(BlinkSeconds);
            // With 9 of 12 hours left this is 0.25, so of 8 lamps the first two stay lit and the
            // third blinks. The clamp turns a negative rest into a progress of 1.
            var progress = 1 - (float)Math.Clamp(TimeLock.GetTimeUntilUnlocked() / TimeLock.CooldownDuration, 0, 1);
            if (progress >= 1)
            {
                UpdatePortalState();
                UpdatePortalFxState();
                break;
            }
            var end = (int)(progress * look.m_cooldownIndicators.Length);
            // Set to true just before it is flipped, so the next lamp begins its blinking dark.
            if (lit < end) shines = true;
            for (; lit < end; lit++) look.Light(lit, true);
            shines = !shines;
            if (end < look.m_cooldownIndicators.Length) look.Light(end, shines);
        }
        m_cooldownUpdating = false;
    }
}
