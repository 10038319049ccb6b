/*
 * Swaps the shark in view for its other form. The main menu's refresh calls `SetShark`, which sets
 * the `stats` that `Evolve` starts from, so it must come first. The coroutine then changes the
 * form, waits for the whirl and hands the new shark to `Celebrate`.
 */
using System.Collections;

namespace Brinefang;

/// <summary>The button that changes a shark from one of its forms to the other, once the player has both.</summary>
public class UIMenu_Main_Evolve : Component
{
    public UIMenu_Main m_menuMain = null!;
    public RichLabel m_caption = null!;

    /// <summary>In its place before.</summary>
    public SharkEvoEnter m_enter = null!;

    SharkStats.Stats stats = null!;

    static SharkStats Sharks => King._Instance._SharkStats;

    public void SetShark(SharkType shark)
    {
        stats = Sharks.GetStats(shark);
        var other = SharkEvolution.OtherForm(stats);
        Object.SetActive(!stats.m_progress.playLocked && other != SharkType.none && !Sharks.GetStats(other).m_progress.playLocked);
        m_caption.Text = Localization.Get(stats.isEvolution ? "MENU_UNEVOLVE" : "MENU_EVOLVE");
        m_enter.SetShark(stats);
    }

    public void OnButton_Evolve()
    {
        if (m_menuMain.IsMenuTouchBlocked()) return;
        VelkAnalytics.ReportUIButtonClick(VelkAnalytics.EUIButton.Evolve_Shark);
        Evolve();
    }

    /// <summary>Nothing else can be done meanwhile.</summary>
    public void Evolve() => m_menuMain.Run(EvolveSharkWithDelay(stats.sharkType, SharkEvolution.OtherForm(stats)));

    IEnumerator EvolveSharkWithDelay(SharkType from, SharkType to)
    {
        // Held across the whirl and given back when the coroutine ends.
        using var busy = m_menuMain.Busy.Take();
        // Has to precede `Celebrate`, which lays out the row anew and looks for the new form
        // there.
        SharkEvolution.Change(from);
        yield return SharksCarouselManager.Instance!.Whirl(to);
        King._Instance._SoundPlayer.PlaySoundEffectAtPos(SoundPlayer.SoundEffect.sfx_shark_evo, Vector3.Zero);
        m_menuMain.Celebrate(to);
    }
}
