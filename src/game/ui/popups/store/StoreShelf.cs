namespace Brinefang;

/// <summary>A row of packs that moves sideways.</summary>
public sealed class StoreShelf : Component
{
    const float AtTheEdge = 0.01f;   // of the way that the row can move
    const float RoomAtEdge = 70;     // units, for a glimpse of the next pack

    /// <summary>The first pack; the others are copies of it.</summary>
    public UIIAPInfoView m_tile = null!;

    /// <summary>Comes first as long as it can be bought.</summary>
    public IAPPackStarterItem? m_starter;

    List<Button> tiles = [];
    SceneObject? followed;
    Tween? move;
    float goal;   // where it leads

    public ScrollArea Scroll => Get<ScrollArea>()!;

    /// <summary>Which keys meet; none where nothing is for sale.</summary>
    public SceneObject? First => tiles.ConvertAll(static tile => tile.Object).Find(tile => !m_starter || tile != m_starter.Object);

    /// <summary>What the store tells no price for isn't sold. Each pack keeps the picture of its place in the catalogue, whatever the order.</summary>
    public void Fill(StorePopup store, IReadOnlyList<ILocalStoreProduct> products, bool largestFirst = false)
    {
        var sold = Enumerable.Range(0, products.Count).Where(place => products[place].RemoteProductInfo is not null);
        var rows = new Rows<UIIAPInfoView>(m_tile);
        rows.Show([.. largestFirst ? sold.Reverse() : sold], (tile, place) => tile.Setup(products[place], store, place));
        if (m_starter) m_starter.Object.SiblingIndex = m_starter.IsAvailable ? 0 : int.MaxValue;
        ShowStarter(false);
    }

    public void ShowStarter(bool isShown)
    {
        if (m_starter) m_starter.Object.SetActive(isShown && m_starter.IsSold);
        tiles = [.. m_tile.Object.Parent!.Children.Where(static child => child.ActiveSelf).Select(static child => child.Get<Button>()!)];
    }

    /// <summary>By one pack. Who presses again before it is there goes two.</summary>
    public void Step(int way, float seconds)
    {
        var hidden = Scroll.Content!.Width - Get<UiRect>()!.Width;
        if (hidden <= 0) return;
        var from = Scroll.Position.X;
        goal = Math.Clamp((move is { Playing: true } ? goal : from) + way * m_tile.Get<UiRect>()!.Width / hidden, 0, 1);
        move?.Kill();
        move = Tween.Between(this, from, goal, seconds, value => Scroll.Position = new Vector2(value, 0)).InRealTime();
    }

    /// <summary>From every pack the way up leads to the tab of this row, not to the nearest one, and back.</summary>
    public void LeadUpTo(ButtonAddOns tab)
    {
        tab.Get<Button>()!.Below = First is var first && first ? first.Get<Button>() : null;
        for (var i = 0; i < tiles.Count; i++)
        {
            tiles[i].Navigation = Navigation.Explicit;
            tiles[i].Above = tab.Get<Button>();
            tiles[i].ToLeft = i > 0 ? tiles[i - 1] : null;
            tiles[i].ToRight = i < tiles.Count - 1 ? tiles[i + 1] : null;
        }
    }

    /// <summary>
    /// Keys and gamepads reach packs that are out of sight; under a mouse nothing moves away. Answers whether there are more
    /// before and after those in sight.
    /// </summary>
    public (bool Before, bool After) FollowSelection()
    {
        var selected = GUIRoot.Instance.Selected;
        if (selected != followed)
        {
            followed = selected;
            if (UiInput.KeysInUse && PlaceOf(selected) is var place && place >= 0) BringIntoSight(place);
        }
        return (Scroll.Position.X > AtTheEdge, Scroll.Position.X < 1 - AtTheEdge);
    }

    /// <summary>With what is sold out beside it, where keys can't go.</summary>
    void BringIntoSight(int place)
    {
        if (place + 2 == tiles.Count && !tiles[^1].Answers) place++;
        var tile = tiles[place].Get<UiRect>()!;
        var window = Get<UiRect>()!;
        var hidden = Scroll.Content!.Width - window.Width;
        if (hidden <= 0) return;
        var (at, reach) = (window.Transform.PointToLocal(tile.Centre).X, (window.Width - tile.Width) / 2 - RoomAtEdge);
        Scroll.Position = new Vector2(Math.Clamp(Scroll.Position.X + (at - Math.Clamp(at, -reach, reach)) / hidden, 0, 1), 0);
    }

    int PlaceOf(SceneObject? selected) => tiles.FindIndex(tile => tile.Object == selected);
}
