/*
 * Follows the player's shark with a particle system, which is moved in each unpaused frame that
 * has a player. With the water check on, the height kept from the frame before is compared with
 * the new one, and only a crossing of the limit switches the effect. The first such frame just
 * records the height.
 */
namespace Brinefang;

/// <summary>Keeps drifting plankton beside the shark, except close to the surface. Weak devices do without.</summary>
public class PlanktonController : Component
{
    /// <summary>Units below the surface where it ends.</summary>
    public float m_MinHeightBelowWater = 5;
    public Vector3 m_PositionOffsetFromShark;
    public bool m_CheckAgainstWaterHeight;
    public bool m_UseOffsetInLocalSpace;

    ParticleSystem m_PlanktonPS = null!;

    /// <summary>The shark's height in the last frame.</summary>
    float? m_previousY;

    protected override void OnCreate()
    {
        if (King._Instance && App.LowOrMediumDevice) Destroy(Object);
    }

    protected override void OnStart() => m_PlanktonPS = Get<ParticleSystem>()!;

    protected override void OnUpdate()
    {
        if (App.paused || !GameLogic.ms_player) return;
        var shark = GameLogic.ms_player.Transform;
        var height = shark.Position.Y;
        if (m_CheckAgainstWaterHeight && m_previousY is { } previous) SwitchBetween(previous, height);
        if (m_previousY is not null)
            Transform.Position = m_UseOffsetInLocalSpace ? shark.PointToWorld(m_PositionOffsetFromShark) : shark.Position + m_PositionOffsetFromShark;
        m_previousY = height;
    }

    void SwitchBetween(float previous, float height)
    {
        // With 5 units the limit is -5: from -5.2 to -4.8 hides the effect, the way back shows it.
        // A shark that stops at exactly -5 switches nothing until it moves on.
        var limit = -m_MinHeightBelowWater;
        if (height > limit && limit >= previous) Show(false);
        else if (height < limit && limit <= previous) Show(true);
    }

    void Show(bool on)
    {
        m_PlanktonPS.Emission = m_PlanktonPS.Enabled = on;
        if (on) m_PlanktonPS.Play();
        else m_PlanktonPS.Stop();
    }
}
