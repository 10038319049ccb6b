/*
 * Ties firework effects to the player's state. Firework compares boosting with fireworksOn in each
 * update and acts on the change: the start brings sparkles and a swoosh, the end a crackle and, if
 * the cooldown has run out, a reward. FireworkLooper is independent of it and switches a whole
 * object off and on again during a gold rush.
 */
using static Brinefang.SoundPlayer.SoundEffect;

namespace Brinefang;

/// <summary>Sparkles while the shark that carries it boosts. Afterwards it bangs and, now and then, throws a coin or a gem.</summary>
public class Firework : Component
{
    const float Shake = 0.5f;

    public SceneObject m_trail = null!;
    public float m_rewardGemsChance = 0.1f;

    /// <summary>Seconds between two rewards.</summary>
    public float m_rewardCoolDown = 8;

    ParticleSystem[] particleSystems = [];
    Player m_player = null!;
    bool fireworksOn;
    float m_rewardCoolDownTimer;

    static bool InGame => King._FlowManager.State == FlowManager.EState.InGame;

    protected override void OnCreate() => particleSystems = [.. m_trail.GetAllInChildren<ParticleSystem>()];

    protected override void OnStart()
    {
        // Outside a run this only cuts the emission, since the method returns before its sounds
        // and reward.
        if (!InGame) DisableFireworksParticles();
        m_player = GameLogic.ms_player;
    }

    protected override void OnUpdate()
    {
        if (!m_player) return;
        // Starts at 0, so the end of the first boost already pays. With 8 seconds set, a boost
        // that ends 3 seconds after a reward only crackles.
        m_rewardCoolDownTimer = MathF.Max(0, m_rewardCoolDownTimer - Clock.Delta);
        var boosts = m_player.Boost.isBoosting || m_player.Jets.isJetPackBoosting;
        if (boosts && !fireworksOn) EnableFireworksParticles();
        else if (!boosts && fireworksOn) DisableFireworksParticles();
    }

    public void EnableFireworksParticles()
    {
        Switch(true);
        PlayOneOf(sfx_fireworkSwoosh001, 4);
    }

    public void DisableFireworksParticles()
    {
        Switch(false);
        if (!InGame) return;
        PlayOneOf(sfx_fireworkCrackle001, 3);
        if (m_rewardCoolDownTimer <= 0) Reward();
    }

    void Switch(bool on)
    {
        foreach (var system in particleSystems) system.Emission = on;
        fireworksOn = on;
    }

    void Reward()
    {
        PlayOneOf(sfx_fireworkPow001, 4);
        m_rewardCoolDownTimer = m_rewardCoolDown;
        // One draw decides both the thing thrown and the amount credited below, which keeps the
        // two in step: a gem in about one of ten cases at 0.1, otherwise a coin.
        var gem = Util.Rand01() < m_rewardGemsChance;
        if (gem) CoinsDealer.Instance.InstantiateDiamonds(Transform.Position, 1);
        else CoinsDealer.Instance.InstantiateCoins(Transform.Position, 1, isTrash: false);
        GameLogic.ms_player.Rewards.AwardPointsHealthBoostCoinsGemsGrowth(0, 0, 0, gem ? 0 : 1, gem ? 1 : 0, 0);
        GameLogic.ms_gameCamera.ApplyCameraShake(Shake);
    }

    /// <summary>
    /// Adds a random offset to the first sound, so the variants of a sound must have consecutive
    /// values in SoundEffect.
    /// </summary>
    void PlayOneOf(SoundPlayer.SoundEffect first, int count) =>
        Signals.PlayAt(Transform.Position, first + Rng.Range(0, count));
}

/// <summary>Starts its display again every few seconds while the gold rush lasts.</summary>
public class FireworkLooper : Component
{
    public SceneObject m_fireworkGO = null!;
    public float m_coolDown = 4;

    Player m_player = null!;
    float m_stateTime;
    bool m_emitting;

    protected override void OnCreate() => m_player = GameLogic.ms_player;

    protected override void OnStart()
    {
        if (King._FlowManager.State != FlowManager.EState.InGame) ToogleFireworksParticles(false);
    }

    public void ToogleFireworksParticles(bool enable)
    {
        m_emitting = enable;
        // The state is noted above even if the object already has it, but the crackle is heard
        // only on a real change to active.
        if (m_fireworkGO.Active == enable) return;
        m_fireworkGO.SetActive(enable);
        if (enable) Signals.PlayAt(Transform.Position, sfx_fireworkCrackle001 + Rng.Range(0, 3));
    }

    protected override void OnUpdate()
    {
        if (App.paused || !m_player || !m_player.GoldRush.IsGoldRush) return;
        m_stateTime += Clock.Delta;
        if (m_stateTime < m_coolDown) return;
        // With a cooldown of 4, a lit display that reaches 4.02 is switched off and the time is
        // set to 4. The next update is thus over the limit at once, carries the small excess over
        // and lights it again.
        m_stateTime = m_emitting ? m_coolDown : m_stateTime - m_coolDown;   // dark for one frame
        ToogleFireworksParticles(!m_emitting);
    }
}
