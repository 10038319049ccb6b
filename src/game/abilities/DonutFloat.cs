/*
 * Offers TakeBite to the shark's wounds as an absorber from its start until it is destroyed. As
 * IsInmune answers false, each attack is declined for now.
 */
namespace Brinefang;

/// <summary>A swimming ring that takes one bite for the shark and shoots away with it.</summary>
[Pending("it has no effect yet")]
public class DonutFloat : Component
{
    public float m_bounceQuipChance, m_bounciness = 1;
    [NotAuthored] public bool m_hasBeenBitten;
    [NotAuthored] public Vector3 m_biteDirection;
    public Vector3 CurrentSpeed => Vector3.Zero;

    static Player Shark => GameLogic.ms_player;

    public void Init(SharkType shark) { }
    public bool IsInmune() => false;
    public void OnBitten(Vector3 direction) { }
    public void OnRevive() { }

    protected override void OnStart()
    {
        if (Shark) Shark.Wounds.Absorbers.Add(TakeBite);
    }

    protected override void OnDestroy()
    {
        if (Shark) Shark.Wounds.Absorbers.Remove(TakeBite);
    }

    /// <summary>Spears too, but no stings.</summary>
    bool TakeBite(in Attack attack)
    {
        if (!attack.Kind || !IsInmune()) return false;
        // Past the immunity check, a spear is taken at any size; other attackers must be large and
        // no lionfish.
        if (attack.Kind.ID != TypeAttributes.TypeID.spear && (!attack.IsLarge || attack.Kind.ID == TypeAttributes.TypeID.lionfish)) return false;
        // Points from the attacker to the shark, the way that the bite pushes. The attacker must
        // exist here.
        OnBitten(Maths.Normalized(Shark.position - attack.Attacker!.Transform.Position));
        return true;
    }
}
