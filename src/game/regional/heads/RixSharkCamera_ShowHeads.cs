/*
 * Draws the album from m_nowHeadStat alone: InitPanel shows one of the two lists, or the notice
 * that there are no copies. The page buttons change that field and call InitPanel again. The album
 * starts with the kinds, the first value of the enum.
 */
namespace Brinefang;

/// <summary>The album: every kind there is, or the copies that the player has now.</summary>
public sealed class RixSharkCamera_ShowHeads : HeadScreen
{
    public enum ShowHeadStat { Pokedex, Heads }

    public HeadAlbum m_pokedex = null!, m_heads = null!;
    public HomeTab m_btnPokedex = null!, m_btnHead = null!;
    public SceneObject m_objNoHeads = null!;

    /// <summary>The page stays chosen.</summary>
    ShowHeadStat m_nowHeadStat;

    public override void InitPanel()
    {
        var showsKinds = m_nowHeadStat == ShowHeadStat.Pokedex;
        // The index counts first and the level breaks ties, both from high to low: index 5 at
        // level 1 stands before index 4 at level 9. On the page of kinds this stays empty, which
        // hides m_heads below.
        var copies = showsKinds ? [] : Heads.Bag.All.OrderByDescending(static one => (one.Head.m_index, one.m_level)).ToArray();
        m_pokedex.Object.SetActive(showsKinds);
        m_heads.Object.SetActive(copies.Length > 0);
        m_objNoHeads.SetActive(!showsKinds && copies.Length == 0);
        // Kinds are no copies, so each gets an entry made from its record, held down to
        // m_maxLevel; a record of 0 stays 0.
        if (showsKinds)
            m_pokedex.ShowByStars(Heads.Catalogue.OfSharks.Select(static head => new CameraHeadNumAdLevel(head,
                Math.Min(Heads.Bag.RecordOf(head.m_nameId), head.m_maxLevel), 1)),
                static one => one.Head);
        else m_heads.ShowByStars(copies, static one => one.Head);
        m_btnPokedex.Choose(showsKinds);
        m_btnHead.Choose(!showsKinds);
        Focus(showsKinds ? m_btnPokedex : m_btnHead);
    }

    public void OnButton_Pokedex() => OnButton_ChangePage(ShowHeadStat.Pokedex);
    public void OnButton_Heads() => OnButton_ChangePage(ShowHeadStat.Heads);

    void OnButton_ChangePage(ShowHeadStat page)
    {
        if (page == m_nowHeadStat) return;
        m_nowHeadStat = page;
        InitPanel();
    }
}
