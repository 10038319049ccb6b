/*
 * Gives the shark two sets of stats, one for the night and one for all other phases, and lets the
 * night form run a slow-motion rush. A phase change reaches TurnWith, which plays the animation
 * and starts Morph; after its delay, Take swaps mesh, stats and gravity together. Shark.IsWolf is
 * written in Take, and the rush, the moon shield and TurnWith all decide by it.
 */
using System.Collections;
using DayState = Brinefang.NightDayEffect.Environment.DayState;

namespace Brinefang;

/// <summary>A shark by day and a wolf at night.</summary>
public sealed class WeresharkController : SharkPart, IRushPower
{
    const float MorphSeconds = 0.5f;

    public WeresharkData m_wereshark_shark = new(), m_wereshark_wolf = new();
    public ParticleSystem? m_morfParticle;

    WeresharkData m_currentWeresharkData = null!;
    Mesh? ownBody;

    Model Body => GetInChildren<Model>()!;

    /// <summary>It has become a wolf, or a shark again.</summary>
    public event Action? OnFinishTransformation;

    public int RushOrder => 1;

    protected override void OnCreate() => m_currentWeresharkData = m_wereshark_shark;

    protected override void OnStart()
    {
        // The lambda reads the field at each call, so hunger follows the current body without
        // being set again after a change.
        Shark.Hunger.OtherBody = () => m_currentWeresharkData.HealthDrain;
        Shark.Growth.Grew += UpdateStates;
        Shark.Bite.Killed += TasteMoon;
        if (NightDayEffect.Instance is var day && day) day.OnPhaseDayChanged += TurnWith;
        Take(isWolf: day && day.IsNight(), setMaxHealth: true);
    }

    protected override void OnDestroy()
    {
        if (NightDayEffect.Instance is var day && day) day.OnPhaseDayChanged -= TurnWith;
    }

    public void UpdateStates() => m_currentWeresharkData.UpdateStats(Shark);

    void TurnWith(DayState period)
    {
        var isNight = period == DayState.Night;
        // Any phase but Night counts as day, so a step between two such phases finds IsWolf
        // already right and ends here.
        if (Shark.isDead || isNight == Shark.IsWolf) return;
        if (!isNight) EndMoonRush();
        Shark.animControl.PlayTransform();
        Run(Morph(isNight));
    }

    IEnumerator Morph(bool toWolf)
    {
        yield return Wait.Seconds(MorphSeconds);
        // The shark can die during the wait, and a dead one must not change body.
        if (Shark.isDead) yield break;
        Take(toWolf, setMaxHealth: false);
        if (m_morfParticle) m_morfParticle.Play();
        if (toWolf) Signals.PlayAt(Shark.position, SoundPlayer.SoundEffect.sfx_wolf_howl);
        else
        {
            EndMoonRush();   // it may have begun meanwhile
            MissionEventManager.FireNightsWolfEvent();
        }
    }

    void Take(bool isWolf, bool setMaxHealth)
    {
        // Must run before IsWolf is set: only the step from shark to wolf may store the mesh, or
        // the wolf's own would be kept as the shark's.
        if (isWolf && !Shark.IsWolf) ownBody = Body.Mesh;   // what it wears may have given it another one
        Shark.IsWolf = isWolf;
        m_currentWeresharkData = isWolf ? m_wereshark_wolf : m_wereshark_shark;
        // With neither an authored body nor a stored one, as at a start by day, the mesh stays as
        // it is.
        if ((m_currentWeresharkData.m_body ?? ownBody) is { } body) Body.Mesh = body;
        m_currentWeresharkData.ChangePlayerValues(Shark, setMaxHealth);
        Shark.Factors.Gravity.Set(this, m_currentWeresharkData.m_gravityScale);
        OnFinishTransformation?.Invoke();
        Shark.animControl.PlaySwim(0);
    }

    void TasteMoon(Kill kill)
    {
        if (!Shark.IsWolf || kill.Victim.TypeID != TypeAttributes.TypeID.skyMoon) return;
        Shark.Shield.ActivateMoonShield();
        Signals.PlayAt(Shark.position, SoundPlayer.SoundEffect.sfx_moon_shield);
        Signals.Show(Localization.Get("IG_TEXTPULSE_WERESHARK_SHIELD"), Signals.Tone.multiplier, ScreenMessage.EPresetStyle.BigInfo);
    }

    public bool StartRush()
    {
        if (!Shark.IsWolf) return false;
        App.ms_gameLogic.SlowMotion.StartWolfSlowMotion();
        ShowMoonRush(true);
        return true;
    }

    public bool EndRush()
    {
        if (!Shark.IsWolf) return false;
        EndMoonRush();
        return true;
    }

    /// <summary>
    /// Unlike EndRush it doesn't ask for IsWolf, because Morph calls it after Take has cleared that
    /// flag.
    /// </summary>
    static void EndMoonRush()
    {
        App.ms_gameLogic.SlowMotion.StopSlowMotion();
        ShowMoonRush(false);
    }

    static void ShowMoonRush(bool on)
    {
        if (UIHudManager.Instance) UIHudManager.Instance.ActivateMoonRushEffect(on);
    }
}
