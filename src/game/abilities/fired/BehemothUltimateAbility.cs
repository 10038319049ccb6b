namespace Brinefang;

/// <summary>
/// The behemoth's: it changes, the day darkens, and a portal to another world opens behind it, or, above the water, meteors
/// fall.
/// </summary>
public sealed class BehemothUltimateAbility : FiredPower
{
    const float CalmsDown = 0.3f;   // seconds after it began to change back

    public FiredPower m_portalAbility = null!, m_meteorAbility = null!;

    /// <summary>Height from which the meteors are chosen.</summary>
    public float m_abilityThreshHold = 2;

    /// <summary>Shown while it lasts, besides the darkness.</summary>
    public SceneObject? m_wrath;

    /// <summary>Seconds after its change began.</summary>
    public float m_timeToOpenPortal = 0.4f;

    bool isFired, rages, isWrathful;
    float changesBackAt;

    protected override void OnCreate()
    {
        if (m_wrath) m_wrath.SetActive(false);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (App.paused) return;
        ShowWrath();
        LookAngry(isWrathful);
    }

    protected override void Begin()
    {
        (isFired, changesBackAt) = (false, float.MaxValue);
        if (Shark.GoldRush.IsGoldRush) DoAbility();
        else Change();
    }

    void DoAbility()
    {
        isFired = true;
        (Shark.position.Y >= m_abilityThreshHold ? m_meteorAbility : m_portalAbility).OnActivateAbility();
    }

    protected override void GoOn()
    {
        if (!isFired && Age >= m_timeToOpenPortal)
        {
            rages = true;
            DoAbility();
        }
        rages &= Age < changesBackAt + CalmsDown;
        if (!isFired || Changes || Roars || m_portalAbility.IsAbilityActive() || m_meteorAbility.IsAbilityActive()) return;
        if (rages && Age < changesBackAt && !Shark.Shore.isBeached && !Shark.GoldRush.IsGoldRush) ChangeBack();
        else Finish();
    }

    void ChangeBack()
    {
        changesBackAt = Age;
        Roar(AnimControl.AnimID.custom5);
    }

    /// <summary>Also while the beam of its gold rush burns.</summary>
    void ShowWrath()
    {
        var on = !Shark.isDead && (rages || RushPowerWorks);
        if (on == isWrathful) return;
        isWrathful = on;
        if (m_wrath) m_wrath.SetActive(on);
        if (NightDayEffect.Instance is { } day) day.ChangeToDarkness(on);
    }

    public override void CutShort()
    {
        base.CutShort();
        ShowWrath();   // that of its beam, too
    }

    protected override void End()
    {
        m_portalAbility.CutShort();
        m_meteorAbility.CutShort();
        rages = false;
        ShowWrath();
    }
}
