/*
 * Looks for living sharks around a point ahead of the kraken and blends its skin whenever the
 * answer differs from m_skinIsChanged, but decides nothing while a blend is still running.
 */
namespace Brinefang;

/// <summary>The kraken shows its colours while other sharks are near.</summary>
public sealed class KrakenEnemyDetection : SharkPart
{
    const float Ahead = 2;

    public float m_radiusDetection = 8;

    readonly List<Collider> found = [];
    ChangeSkin m_changeSkin = null!;
    bool m_skinIsChanged, m_hasToTriggerMission;

    protected override void OnStart()
    {
        m_changeSkin = Get<ChangeSkin>()!;
        m_radiusDetection *= Transform.LocalScale.X;
    }

    protected override void OnUpdate()
    {
        if (App.paused || Shark.isDead || !m_changeSkin.BlendTextureFinished()) return;
        // Waits behind the guard above until the blend has finished; only the change towards the
        // shown colours sets the flag, so blending back fires nothing.
        if (m_hasToTriggerMission) MissionEventManager.FireChangeColorEvent();
        m_hasToTriggerMission = false;
        if (IsSharkNear() == m_skinIsChanged) return;
        // Both flags take the flipped value: true when a shark has come near, false when none is
        // left.
        m_skinIsChanged = m_hasToTriggerMission = !m_skinIsChanged;
        m_changeSkin.StartBlendTextures(inverse: !m_skinIsChanged);
    }

    bool IsSharkNear()
    {
        // The radius has grown with the scale in OnStart, but the 2 units ahead stay fixed.
        Physics.OverlapSphere(Shark.position + Shark.Transform.Right * Ahead, m_radiusDetection, found, GameLogic.layerBitFish);
        foreach (var collider in found)
            if (collider.Object.Get<Edible>() is { isDying: false } &&
                collider.Object.Get<TypeAttributes>() is { } kind && kind.OwnsToSpecie(TypeAttributes.Species.shark))
                return true;
        return false;
    }
}
