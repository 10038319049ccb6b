namespace Brinefang;

/// <summary>A row of packs that moves sideways.</summary>
public sealed class StoreShelf : Component
{
    const float AtTheEdge = 0.01f;   // of the way that the row can move
    const float RoomAtEdge = 70;     // units, for a glimpse of the next pack

    /// <summary>The first pack; the others are copies of it.</summary>
    public UIIAPInfoView m_tile = null!;

    List<UIIAPInfoView> tiles = [];
    SceneObject? followed;

    public ScrollArea Scroll => Get<ScrollArea>()!;
    /// <summary>None where nothing is for sale.</summary>
    public SceneObject? First => tiles is [var first, ..] ? first.Object : null;

    /// <summary>The cheapest comes first: it is the one that keys meet. What the store tells no price for isn't sold.</summary>
    public void Fill(StorePopup store, IReadOnlyList<ILocalStoreProduct> products)
    {
        var rows = new Rows<UIIAPInfoView>(m_tile);
        rows.Show([.. Enumerable.Range(0, products.Count).Where(place => products[place].RemoteProductInfo is not null)], (tile, place) => tile.Setup(products[place], store, place));
        tiles = [.. rows.Shown];
    }

    /// <summary>By one pack.</summary>
    public void Step(int way, float seconds)
    {
        var hidden = Scroll.Content!.Width - Get<UiRect>()!.Width;
        if (hidden <= 0) return;
        var from = Scroll.Position.X;
        var to = Math.Clamp(from + way * m_tile.Get<UiRect>()!.Width / hidden, 0, 1);
        Tween.Between(this, from, to, seconds, value => Scroll.Position = new Vector2(value, 0)).InRealTime();
    }

    /// <summary>From every pack the way up leads to the tab of this row, not to the nearest one.</summary>
    public void LeadUpTo(ButtonAddOns tab)
    {
        var buttons = tiles.ConvertAll(static tile => tile.Get<Button>()!);
        for (var i = 0; i < buttons.Count; i++)
        {
            buttons[i].Navigation = Navigation.Explicit;
            buttons[i].Above = tab.Get<Button>();
            buttons[i].ToLeft = i > 0 ? buttons[i - 1] : null;
            buttons[i].ToRight = i < buttons.Count - 1 ? buttons[i + 1] : null;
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
            if (UiInput.KeysInUse && PlaceOf(selected) is var place && place >= 0) BringIntoSight(tiles[place].Get<UiRect>()!);
        }
        return (Scroll.Position.X > AtTheEdge, Scroll.Position.X < 1 - AtTheEdge);
    }

    void BringIntoSight(UiRect tile)
    {
        var window = Get<UiRect>()!;
        var hidden = Scroll.Content!.Width - window.Width;
        if (hidden <= 0) return;
        var (at, reach) = (window.Transform.PointToLocal(tile.Centre).X, (window.Width - tile.Width) / 2 - RoomAtEdge);
        Scroll.Position = new Vector2(Math.Clamp(Scroll.Position.X + (at - Math.Clamp(at, -reach, reach)) / hidden, 0, 1), 0);
    }

    int PlaceOf(SceneObject? selected) => tiles.FindIndex(tile => tile.Object == selected);
}
