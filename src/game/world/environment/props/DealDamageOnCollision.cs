namespace Brinefang;

/// <summary>Lets large things hurt each other when they collide: whoever is larger does the damage.</summary>
public sealed class DealDamageOnCollision : Component
{
    public int m_size;

    /// <summary>Hits by the shark and its babies never count.</summary>
    public bool m_noDamageFromPlayer;

    /// <summary>In place of the difference in size, unless it is 0.</summary>
    public int m_overrideDamageDealtToOthers;

    /// <summary>Seconds from one hit to the next.</summary>
    public float m_takeDamageCooldownDuration = 1;
    public SharkType m_minSharkICanTakeDamage = SharkType.reef;

    float m_takeDamageCooldownTime;

    /// <summary>How hard it was hit, and by what.</summary>
    public event Action<int, SceneObject>? DealtDamage;

    public int Size => m_size;
    public bool NoDamageFromPlayer => m_noDamageFromPlayer;
    public int OverrideDamageDealtToOthers => m_overrideDamageDealtToOthers;

    protected override void OnContactBegin(Contact contact)
    {
        var other = Clock.Time > m_takeDamageCooldownTime ? OtherSide(contact) : null;
        if (!other) return;
        var (shark, isShark) = (GameLogic.ms_player, other.Object.Tag == "Player");
        if (isShark)
        {
            shark.Wounds.OnAttackDamage(0, null, Player.DamageBlood.none, countBitten: true);
            if (shark.SharkType < m_minSharkICanTakeDamage) return;
        }
        if (m_noDamageFromPlayer && (isShark || other.Object.Tag == "BabyShark")) return;

        var damage = other.m_overrideDamageDealtToOthers != 0 ? other.m_overrideDamageDealtToOthers : other.m_size - m_size;
        if (damage < 0) return;
        m_takeDamageCooldownTime = Clock.Time + m_takeDamageCooldownDuration;
        if (DealtDamage is null) return;
        DealtDamage(Math.Max(damage, 1), other.Object);
        if (isShark) shark.Bite.OnAttackOther();
    }

    static DealDamageOnCollision? OtherSide(Contact contact)
    {
        var hit = contact.OtherBody ? contact.OtherBody.Object : contact.OtherObject;
        return hit.Get<DealDamageOnCollision>() is { } own ? own
            : Util.GetRootPrefab(contact.OtherObject.Transform).Object.GetInChildren<DealDamageOnCollision>();
    }
}
