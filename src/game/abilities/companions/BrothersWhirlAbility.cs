/*
 * Compares the shark's boost and water state with m_isPlaying in every unpaused frame and switches
 * the effect only when they differ, so an activation from elsewhere lasts only while the shark
 * really whirls.
 */
namespace Brinefang;

/// <summary>Shows the whirl of the brothers while their shark boosts under water.</summary>
public sealed class BrothersWhirlAbility : AbilityControl
{
    bool m_isPlaying;

    static Player Shark => GameLogic.ms_player;

    public override bool IsAbilityActive() => m_isPlaying;
    public override void OnActivateAbility() => Switch(true);

    protected override void OnStart() => EnableVisualEffect(false);

    protected override void OnUpdate()
    {
        if (App.paused || !Shark) return;
        var whirls = Shark.Boost.IsTornadoPlaying && Shark.Steering.IsUnderWater;
        if (whirls != m_isPlaying) Switch(whirls);
    }

    void Switch(bool on)
    {
        m_isPlaying = on;
        EnableVisualEffect(on);
    }
}
