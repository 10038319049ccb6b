namespace Brinefang;

/// <summary>It starts at once, and its horn is a blade then that cuts all it touches.</summary>
public sealed class LuminiteDashAbility : DashAbility
{
    const float Glow = 1.5f;

    protected override bool WindsUp => false;

    protected override void Begin()
    {
        base.Begin();
        Shark.Bite.BitesAll.Take(this);
        Shark.Bite.NeverShakes.Take(this);
        Shark.Wounds.NeverFlinches.Take(this);
        Shark.Bite.Cause.Set(this, Edible.DeathCause.HornBlade);
    }

    protected override void GoOn()
    {
        base.GoOn();
        Shark.Skin.Glow(Glow);   // the end of a gold rush has put it out
    }

    protected override void End()
    {
        base.End();
        Shark.Bite.BitesAll.Release(this);
        Shark.Bite.NeverShakes.Release(this);
        Shark.Wounds.NeverFlinches.Release(this);
        Shark.Bite.Cause.TakeBack(this);
    }

    protected override void ProcessMaterial(bool isOn) => Shark.Skin.Glow(isOn ? Glow : 0);
    protected override void PlayDashVFX(bool play) => EnableVisualEffect(play);
}
