namespace Brinefang;

/// <summary>A place for a living shark in a regional menu. It swims between what lies on `UIUnderShark` and the widgets of the menu.</summary>
public class SharkLoader : Component
{
    /// <summary>There while no shark is.</summary>
    public SceneObject? placeholder, tip;

    /// <summary>From head to tail, in units of the lagoon, of which 17 are seen across a narrow window.</summary>
    public float m_length = 10;

    SceneObject? shark;

    /// <summary>In place of the one before; with `equipments` it wears these things.</summary>
    public void showShark(SharkType type, Vector3 position, IReadOnlyList<string>? equipments = null)
    {
        showTip(false);
        if (SharksCarouselManager.Instance is not { } lagoon) return;
        shark = new SceneObject("Guest", lagoon.m_guests) { Layer = lagoon.m_guests.Layer };
        shark.Transform.LocalPosition = position;
        _ = Fill(shark, type, equipments ?? []);
    }

    /// <summary>Its model may have to be built first.</summary>
    async Task Fill(SceneObject place, SharkType type, IReadOnlyList<string> equipments)
    {
        try
        {
            await Menu_Shark.BuildAhead(type);
            if (!place) return;
            var stats = King._Instance._SharkStats.GetStats(type);
            place.Transform.LocalScale = new(m_length / Menu_Shark.LengthOf(stats));
            Menu_Shark.LoadGuest(stats, place, equipments, looksRight: place.Transform.LocalPosition.X < 0);
        }
        catch (Exception e)
        {
            Log.Exception(e);
            if (this && place == shark) showTip();
        }
    }

    /// <summary>A hint in place of the shark.</summary>
    public void showTip() => showTip(true);

    public void showTip(bool active)
    {
        if (placeholder) placeholder.SetActive(active);
        if (tip) tip.SetActive(active);
        destroyShark();
    }

    public void destroyShark()
    {
        if (shark) Destroy(shark);
        shark = null;
    }

    protected override void OnDestroy() => destroyShark();
}
