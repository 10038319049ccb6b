namespace Brinefang;

/// <summary>A shark by day and a wolf at night, each with a hunger and a weight of its own.</summary>
[Pending("there is no wereshark yet")]
public class WeresharkController : SharkPart, IRushPower
{
    public float GravityScale => 1;

    /// <summary>Hunger of the form that it has now.</summary>
    public float HealthDrain => 0;

    /// <summary>It has become a wolf, or a shark again.</summary>
    public event Action? OnFinishTransformation;

    public int RushOrder => 1;

    protected override void OnStart()
    {
        Shark.Hunger.OtherBody = () => HealthDrain;
        Shark.Growth.Grew += UpdateStates;
        Shark.Bite.Killed += TasteMoon;
    }

    public void FinishTransformation()
    {
        Shark.Factors.Gravity.Set(this, GravityScale);
        OnFinishTransformation?.Invoke();
    }

    public void UpdateStates() { }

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
        App.ms_gameLogic.SlowMotion.StopSlowMotion();
        ShowMoonRush(false);
        return true;
    }

    static void ShowMoonRush(bool on)
    {
        if (UIHudManager.Instance) UIHudManager.Instance.ActivateMoonRushEffect(on);
    }
}
