/*
 * Counts how often the shark hits the ball before it falls or touches something else, and pays for
 * each counted hit. OnContactBegin decides whether a contact starts, continues or ends the
 * juggling; OnUpdate ends it too when the ball is low, and runs down the lock between hits.
 */
namespace Brinefang;

/// <summary>A ball to juggle: each touch that keeps it in the air earns coins and health, many in a row a gem.</summary>
public sealed class Football : FloatingBall
{
    public int m_coinsForJuggling = 1;
    public float m_healthForJuggling = 2;

    /// <summary>Once in a run, for so many touches.</summary>
    public int m_gemsForLongJuggle = 1, m_numLongJuggleHits = 5;

    /// <summary>Seconds from one touch that counts to the next.</summary>
    public float m_juggleMinTime = 0.5f;

    bool m_keepyUppyActive;
    int m_numKeepyUppyHits;
    float m_lockTimer;

    protected override SoundPlayer.SoundEffect HitSound => SoundPlayer.SoundEffect.sfx_FootballHit;

    protected override void OnUpdate()
    {
        m_lockTimer = MathF.Max(m_lockTimer - Clock.Delta, 0);
        // The centre is one radius above height 0 or lower, so the ball has come down to that
        // height.
        if (Transform.Position.Y <= m_radius) KeepyUppyReset();
    }

    protected override void OnContactBegin(Contact contact)
    {
        if (IsHitByShark(contact))
        {
            // A touch during the lock neither counts nor ends the juggling.
            if (m_lockTimer > 0) return;
            if (m_keepyUppyActive) KeepyUppyScore();
            else KeepyUppyStart();
        }
        else if (contact.OtherObject.GetInParents<AIPelican>() is { } pelican) pelican.OnHitByFootball();
        else KeepyUppyReset();
    }

    protected override void OnContactStay(Contact contact)
    {
        if (GameLogic.ms_player && contact.OtherObject.Root != GameLogic.ms_player.Object.Root) KeepyUppyReset();
    }

    public void KeepyUppyStart()
    {
        // The first touch only starts the juggling and pays nothing; the count stays 0 until the
        // next one.
        m_keepyUppyActive = true;
        m_lockTimer = m_juggleMinTime;
    }

    public void KeepyUppyReset()
    {
        m_keepyUppyActive = false;
        m_numKeepyUppyHits = 0;
    }

    public void KeepyUppyScore()
    {
        m_numKeepyUppyHits++;
        m_lockTimer = m_juggleMinTime;
        FloatingText.Resting(Texts.Number(m_numKeepyUppyHits), Transform.Position);
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_FootballCheer);

        var gems = 0;
        // With m_numLongJuggleHits at 5 the gem comes on the sixth touch, as the starting one
        // isn't counted. The flag is kept in GameLogic, so a second ball gives no further gem
        // while it is set.
        if (!GameLogic.gotFootballGem && m_numKeepyUppyHits == m_numLongJuggleHits)
        {
            gems = m_gemsForLongJuggle;
            GameLogic.gotFootballGem = true;
        }
        GameLogic.ms_player.Rewards.AwardPointsHealthBoostCoinsGemsGrowth(0, m_healthForJuggling, 0, m_coinsForJuggling, gems, 0);
        if (m_coinsForJuggling > 0) CoinsDealer.Instance.InstantiateCoins(Transform.Position, m_coinsForJuggling, isTrash: false);
        if (gems > 0) CoinsDealer.Instance.InstantiateDiamonds(Transform.Position, gems);
    }
}
