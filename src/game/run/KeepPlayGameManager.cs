namespace Brinefang;

/// <summary>Saves the game each minute of play. It must exist once only, so it stands in the first scene, which never comes back.</summary>
public sealed class KeepPlayGameManager : Component
{
    const int SecondsBetweenSaves = 60;

    float timeCount;

    protected override void OnUpdate()
    {
        timeCount += Clock.Delta;
        if (timeCount < SecondsBetweenSaves) return;
        timeCount = 0;
        Counters.m_KeepPlayedTime += SecondsBetweenSaves;
        if (!King._Instance || King._FlowManager.State == FlowManager.EState.LoadingFrontEnd || QuickStart.Playing) return;
        King._PersistenceManager.SaveMeanwhile();
    }
}
