using System.Collections;

namespace Brinefang;

/// <summary>Starts a run without menus, for developers and tests.</summary>
public static partial class QuickStart
{
    /// <summary>The game was started for one shark; nothing is saved.</summary>
    [PerSession] public static partial bool Playing { get; private set; }

    /// <summary>The shark is owned and equipped for this start only.</summary>
    public static void Play(SharkType shark)
    {
        Playing = true;
        if (!King._Instance) Scenes.Load("MainMenu");
        King._Instance.Run(PlayWhenBooted(shark));
    }

    static IEnumerator PlayWhenBooted(SharkType shark)
    {
        while (King._FlowManager.State != FlowManager.EState.InFrontEnd) yield return null;
        var sharks = King._Instance._SharkStats;
        sharks.GetStats(shark).m_progress.playLocked = false;
        sharks.currentShark = shark;
        yield return King._FlowManager.RunStart.LaunchGamePlay_fromLoadingTips();
    }
}
