/*
 * Starts with a roar when the gold rush begins; once that clip is over, each update provokes
 * attackers in reach. Provoke saves an enemy's own data, changes it and lists the enemy in
 * m_enemies. Release goes through that list, resets the data and sends the enemies fleeing. It
 * runs at the end of the rush and when the shark's holds are released, and a second call finds the
 * list empty.
 */
namespace Brinefang;

/// <summary>The evolved tiger's gold rush: whoever would attack anything comes to attack it, and flees when the rush is over.</summary>
public sealed class TauntGrowl : SharkPart, IAnimEventReceiver
{
    const float Sight = 100;   // of those that it taunts

    public float m_tauntRadius = 30;
    public ParticleSystem? m_tauntVfx;

    /// <summary>
    /// Holds enemies from Provoke until Release, even if they have left the radius, since their
    /// changed data must still be reset.
    /// </summary>
    readonly List<AIGenericFish> m_enemies = [];
    readonly List<Collider> found = [];

    protected override void OnStart()
    {
        Shark.GoldRush.Began += Growl;
        Shark.GoldRush.Ended += Release;
        Shark.Holds.AllReleased += CutShort;
    }

    void CutShort()
    {
        Release();
        // Only the roar is broken off; another clip that has taken over by now is left to play.
        if (!Shark.isDead && Shark.animControl.state == AnimControl.State.roar) Shark.animControl.PlaySwim(0);
    }

    void Growl()
    {
        Shark.animControl.PlaySimpleOneShot(AnimControl.State.roar, AnimControl.AnimID.custom1);
        PowerTexts.Show("IG_TEXTPULSE_SHARKHAN_TAUNTGROWL", 1);
    }

    protected override void OnUpdate()
    {
        if (App.paused || Shark.isDead || !Shark.GoldRush.IsGoldRush) return;
        // No taunting during the roar. When it is finished the shark swims, and the taunt starts
        // with a later update.
        if (Shark.animControl.state != AnimControl.State.roar) Taunt();
        else if (Shark.animControl.isFinished) Shark.animControl.PlaySwim(0);
    }

    void Taunt()
    {
        Physics.OverlapSphere(Shark.position, m_tauntRadius * Shark.Transform.LocalScale.X, found, GameLogic.layerBitFish);
        foreach (var collider in found)
        {
            // Enemies under an affliction are passed over for now and can be provoked on a later
            // update, once it has ended.
            if (collider.Object.Get<AIGenericFish>() is not { } enemy || !enemy.IsEnemyAttacker() || enemy.state == AI.State.die || enemy.Afflictions.Any)
                continue;
            // An enemy already listed must not go through Provoke again, or the taunted values
            // would be saved as its own.
            if (!m_enemies.Contains(enemy)) Provoke(enemy);
            else if (enemy.state is AI.State.wander or AI.State.evade) enemy.SetStateChase(Shark.Transform, true);   // it had enough
        }
    }

    void Provoke(AIGenericFish enemy)
    {
        // Has to come before the reaction and the sight are overwritten below.
        enemy.Senses.SaveEnemyData();
        m_enemies.Add(enemy);
        enemy.m_playerReaction = AIGenericFish.PlayerReaction.attack;
        enemy.m_seeVictimDistance = Sight;
        enemy.SetStateChase(Shark.Transform, true);
    }

    void Release()
    {
        foreach (var enemy in m_enemies)
        {
            if (!enemy || enemy.state == AI.State.die) continue;
            enemy.Senses.ResetEnemyData();
            // An afflicted enemy gets its data back too, but its state isn't touched, so the
            // affliction goes on.
            if (!enemy.Afflictions.Any) enemy.SetStateEvade(Shark.Transform, true);
        }
        m_enemies.Clear();
    }

    /// <summary>
    /// The clip sets the moment, so burst and sound come with the miscFX event and not when Growl
    /// starts the roar.
    /// </summary>
    void IAnimEventReceiver.OnAnimEvent(AnimControl.AnimEventData animEvent)
    {
        if (animEvent.animEvent != AnimControl.AnimEvent.miscFX) return;
        if (m_tauntVfx) m_tauntVfx.Play();
        Signals.PlayAt(Shark.position, SoundPlayer.SoundEffect.sfx_sharkhan_taunt);
    }
}
