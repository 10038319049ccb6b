/*
 * Spawns the object for one tip token only while that token has not been found, and marks the
 * token as found when the object is killed. The token belongs to GameEventManager's list, from
 * which the tips popup reads the new state.
 */
namespace Brinefang;

/// <summary>Hides one token of the game event until it is found.</summary>
public sealed class MantaTriviaTokenSpawner : Spawner
{
    /// <summary>Among the tokens of the event.</summary>
    public int m_tipIndex;
    public Color m_tokenColor = new(1, 0, 0);

    GameEventManager.TipToken? m_eventTip;

    protected override void AwakeVelk()
    {
        m_eventTip = GameEventManager.Instance.mTipsTokens.ElementAtOrDefault(m_tipIndex);
        // An index outside the list gives null, which fails this test just as a token already
        // found does.
        if (m_eventTip is { state: GameEventManager.TipToken.EState.TokenNotFound }) base.AwakeVelk();
        else Destroy(Object);
    }

    protected override void InitSpawnedObject(SceneObject spawned)
    {
        base.InitSpawnedObject(spawned);
        if (spawned.GetInChildren<MeshRenderer>() is { } model) model.Material.Values.Set("_ColorR", m_tokenColor);
    }

    public override void OnSpawnedObjectKilled(SpawnedObject spawned, bool onlyCulled)
    {
        base.OnSpawnedObjectKilled(spawned, onlyCulled);
        // Culling leaves the token as it was, still to be found. The test of the state keeps a
        // second kill from announcing it again.
        if (onlyCulled || m_eventTip is not { state: GameEventManager.TipToken.EState.TokenNotFound }) return;
        m_eventTip.state = GameEventManager.TipToken.EState.TokenFound;
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_MissionShellTouch);
        Signals.Show(Localization.Format("IG_TEXTPULSE_GGJ23_TOKEN",
            GameEventManager.Instance.GetTipsTokensCollected(), GameEventManager.Instance.mTipsTokens.Length),
            Signals.Tone.mission);
    }
}
