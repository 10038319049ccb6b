using System.Collections;

namespace Brinefang;

/// <summary>Starts a run without menus, for developers and tests.</summary>
public static class QuickStart
{
    /// <summary>The shark is owned and equipped for this start only; nothing of it is saved.</summary>
    public static void Play(SharkType shark)
    {
        if (!King._Instance) Scenes.Load("MainMenu");
        King._Instance.Run(PlayWhenBooted(shark));
    }

    static IEnumerator PlayWhenBooted(SharkType shark)
    {
        while (King._FlowManager.State != FlowManager.EState.InFrontEnd) yield return null;
        yield return King._FlowManager.LaunchGamePlay_fromLoadingTips();
    }
}
