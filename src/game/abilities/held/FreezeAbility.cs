/*
 * Freezes prey for a fixed time and hurts the player's shark with cold, asking each victim's state
 * before the effect is applied. Touch leaves the decision to CanBeFrozen, while TouchPlayer looks
 * at IsFrozen itself.
 */
namespace Brinefang;

/// <summary>Breathes ice: what it touches freezes.</summary>
public sealed class FreezeAbility : DinamicColliderAbility
{
    static readonly Color Blue = new(0, 0, 1);

    public float m_edibleFreezeTime = 10;                            // seconds
    public float m_playerDamageRate = 8, m_playerDamageTime = 2.5f;  // a second, and seconds

    /// <summary>Not on weak devices.</summary>
    public SceneObject? m_freezeFXHighQuality;

    protected override int PreyLayers => GameLogic.layerBitsEdible | GameLogic.layerBitSolidEnemy;

    protected override void OnCreate()
    {
        base.OnCreate();
        // Removed once, at creation, so code that uses the field later has to test it first, as
        // here.
        if (App.LowOrMediumDevice && m_freezeFXHighQuality) DestroyNow(m_freezeFXHighQuality);
    }

    protected override void Begin()
    {
        base.Begin();
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_IceWeapon);
    }

    protected override void Touch(Edible prey)
    {
        if (prey.Status.CanBeFrozen()) prey.Status.OnFreeze(m_edibleFreezeTime, noSound: false, killOnFreeze: false);
    }

    protected override void TouchPlayer()
    {
        // A frozen shark is passed over, so breath held on it doesn't restart the damage until it
        // has thawed.
        if (!Shark.Ailments.IsFrozen) Shark.Ailments.OnIceTouch(m_playerDamageRate, m_playerDamageTime, Blue, null, true, "EnemySharkIce");
    }
}
