/*
 * Plays a roar during which the shark is held still, and puts out a cloud at the animation's shoot
 * event. The roar itself is the clock: GoOn finishes the power when the animation is over or
 * another has replaced it, so a roar cut short before the event leaves no cloud. End gives back
 * the hold and picks the next animation.
 */
namespace Brinefang;

/// <summary>The evolved xeno's: it blows itself up and breathes out a cloud of poison.</summary>
public sealed class ToxicCloud : FiredPower, IAnimEventReceiver
{
    public SceneObject m_poisonCloudPrefab = null!;

    protected override void Begin()
    {
        Shark.animControl.PlaySimpleOneShot(AnimControl.State.roar, AnimControl.AnimID.custom1);
        Shark.Holds.Still.Take(this);
        // Turned off for the roar; End turns it on again if a rush is on.
        if (Shark.Powers.Ability is var flame && flame) flame.SetAbility(false);
    }

    protected override void GoOn()
    {
        if (Shark.animControl.state != AnimControl.State.roar || Shark.animControl.isFinished) Finish();
    }

    void IAnimEventReceiver.OnAnimEvent(AnimControl.AnimEventData animEvent)
    {
        if (!IsAbilityActive() || animEvent.animEvent != AnimControl.AnimEvent.shoot) return;
        m_poisonCloudPrefab.Instantiate(position: Shark.mouthPoint!.Position with { Z = 0 });
        PowerTexts.Show("IG_TEXTPULSE_DIREV_TOXICITY", 0.3f);
    }

    /// <summary>The flame of a gold rush burns on.</summary>
    protected override void End()
    {
        Shark.Holds.Still.Release(this);
        if (!Shark.isDead && Shark.GoldRush.IsGoldRush && Shark.Powers.Ability is var flame && flame)
        {
            Shark.animControl.PlaySimpleLoop(AnimControl.State.shoot, AnimControl.AnimID.custom0);
            flame.SetAbility(true);
        }
        else SwimOn();
    }
}
