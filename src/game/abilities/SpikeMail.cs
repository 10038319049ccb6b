/*
 * Registers Repel with the shark's wounds from its start until it is destroyed. Repel passes on
 * the answer of UseMail, which is false.
 */
namespace Brinefang;

/// <summary>Throws large attackers back.</summary>
[Pending("it has no effect yet")]
public class SpikeMail : Component
{
    static Player Shark => GameLogic.ms_player;

    /// <summary>True when the attacker was thrown back.</summary>
    public bool UseMail(SceneObject attacker) => false;

    protected override void OnStart()
    {
        if (Shark) Shark.Wounds.Repellers.Add(Repel);
    }

    protected override void OnDestroy()
    {
        // The shark may be gone before this component is.
        if (Shark) Shark.Wounds.Repellers.Remove(Repel);
    }

    /// <summary>
    /// UseMail is asked only about large attacks outside a gold rush.
    /// </summary>
    bool Repel(in Attack attack) => attack.IsLarge && !Shark.GoldRush.IsGoldRush && UseMail(attack.Attacker!);
}
