/*
 * Decides in each frame whether the shark is hidden, and lets the look follow. m_isCloaking
 * changes at once, while intensity creeps after it and is written to the material only when it has
 * moved.
 */
namespace Brinefang;

/// <summary>The sharkeleon's: it fades while certain enemies are near, as long as it has no power of theirs.</summary>
public sealed class CloakingAbility : SharkPart
{
    const float FadeSeconds = 2;
    const float Fullest = 0.75f;   // the player still finds it

    public TypeAttributes.TypeID[] m_enemiesToCloaking = [];
    public float m_radius = 8;

    readonly List<Collider> found = [];
    Model? body;
    float intensity;

    public bool m_isCloaking { get; private set; }

    protected override void OnStart()
    {
        body = Shark.GetInChildren<Model>();
        Shark.Holds.AllReleased += ClearCloaking;
    }

    /// <summary>
    /// Clears the flag alone. The fading is left to OnUpdate, which sets the flag again if an enemy
    /// is still near and no power is held.
    /// </summary>
    public void ClearCloaking() => m_isCloaking = false;

    protected override void OnUpdate()
    {
        if (App.paused || Shark.isDead) return;
        m_isCloaking = Shark.Powers.m_specialAbility == Player.SpecialAbility.none && IsEnemyNear();
        var before = intensity;
        // The rate is for a whole unit, so the way from 0 to 0.75 takes 1.5 seconds, not 2.
        intensity = Maths.MoveTowards(intensity, m_isCloaking ? Fullest : 0, Clock.Delta / FadeSeconds);
        if (intensity != before && body) body.Material.Values.Set("_CloakingIntensity", intensity);
    }

    bool IsEnemyNear()
    {
        Physics.OverlapSphere(Shark.position, m_radius * Shark.Transform.LocalScale.X, found, GameLogic.layerBitFish);
        foreach (var collider in found)
            if (collider.Object.Get<Edible>() is { isDying: false } enemy && Array.IndexOf(m_enemiesToCloaking, enemy.TypeID) >= 0) return true;
        return false;
    }
}
