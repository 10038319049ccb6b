namespace Brinefang;

/// <summary>The ice around a frozen thing: it gets frosty, and cracks when the thing thaws.</summary>
public class IceCube : Component
{
    const float FrostAfter = 0.25f, LongestLife = 15;   // seconds

    public SceneObject? m_freezeEffect;
    public SceneObject? m_iceCubeExplosion;

    bool cracked;

    /// <summary>As the player's shark makes it; null when there is none to be had.</summary>
    internal static IceCube? Around(SceneObject frozen)
    {
        if (!GameLogic.ms_player || GameLogic.ms_player.Ailments.m_iceCubePrefab is var template && !template) return null;
        var ice = template.Instantiate(position: frozen.Transform.Position);
        if (ice.Get<IceCubeScaler>() is { } scaler) scaler.SetEncapsulatedObj(frozen);
        return ice.Get<IceCube>();
    }

    protected override void OnStart()
    {
        Delay(FrostAfter, DoParticles);
        Delay(LongestLife, Crack);
    }

    public void Crack()
    {
        if (cracked) return;
        cracked = true;
        DoParticles();
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_IceCubeCracking);
        Destroy(Object);
        if (m_iceCubeExplosion) m_iceCubeExplosion.Instantiate(position: Transform.Position, rotation: Quaternion.Identity);
    }

    public void DoParticles()
    {
        if (m_freezeEffect && !App.LowOrMediumDevice) m_freezeEffect.Instantiate(position: Transform.Position, rotation: Quaternion.Identity);
    }
}
