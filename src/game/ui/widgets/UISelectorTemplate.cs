namespace Brinefang;

public interface IUISelectorItem
{
    bool CanBeSelected();
}

/// <summary>A list of which one is chosen, by steps or by a swipe. It draws nothing: whoever derives from it shows the choice.</summary>
public abstract class UISelectorTemplate<T> : Component, IDragBegin, IDrag, IDragEnd where T : class, IUISelectorItem
{
    public enum EDragDirection { Horizontal, Vertical }

    public EDragDirection m_dragDirection;

    /// <summary>After the last one comes the first.</summary>
    public bool m_loop;

    /// <summary>Pixels.</summary>
    public float m_minDragDistance = 50;

    bool m_dragProcessed;   // one step for each swipe

    /// <summary>The one before, and the new one.</summary>
    public event Action<T?, T>? OnSelectionChanged;

    /// <summary>The places of both, and whether it went around an end.</summary>
    public event Action<int, int, bool>? OnSelectionIndexChanged;

    public IReadOnlyList<T> items { get; private set; } = [];
    public bool enableEvents { get; set; }
    public int selectedIdx { get; private set; }
    public T? selectedItem => GetItem(selectedIdx);

    public void Init(IReadOnlyList<T>? list)
    {
        items = list ?? [];
        SelectItem(0);
    }

    public T? GetItem(int index) => index >= 0 && index < items.Count ? items[index] : null;

    public void SelectItem(T item)
    {
        for (var i = 0; i < items.Count; i++)
            if (items[i].Equals(item))
            {
                SelectItem(i);
                return;
            }
    }

    public void SelectItem(int index)
    {
        if (GetItem(index)?.CanBeSelected() == true) SelectItemInternal(index, looped: false);
    }

    public void SelectNextItem() => Step(1);
    public void SelectPreviousItem() => Step(-1);

    /// <summary>To the nearest one that can be chosen.</summary>
    void Step(int way)
    {
        var looped = false;
        for (var (tries, at) = (0, selectedIdx + way); tries < items.Count; tries++, at += way)
        {
            if (at < 0 || at >= items.Count)
            {
                if (!m_loop) return;
                (at, looped) = (at < 0 ? items.Count - 1 : 0, true);
            }
            if (!items[at].CanBeSelected()) continue;
            SelectItemInternal(at, looped);
            return;
        }
    }

    void SelectItemInternal(int index, bool looped)
    {
        if (!Enabled) return;
        var before = selectedIdx;
        selectedIdx = index;
        if (!enableEvents) return;
        OnSelectionChanged?.Invoke(GetItem(before), items[index]);
        OnSelectionIndexChanged?.Invoke(before, index, looped);
    }

    public void OnDragBegin(PointerEvent e) => m_dragProcessed = false;
    public void OnDragEnd(PointerEvent e) => m_dragProcessed = false;

    public void OnDrag(PointerEvent e)
    {
        if (m_dragProcessed || (GUIRoot.Instance && !GUIRoot.Instance.InteractableUI)) return;
        var way = m_dragDirection == EDragDirection.Horizontal ? e.Position.X - e.PressPosition.X : e.PressPosition.Y - e.Position.Y;
        if (MathF.Abs(way) <= m_minDragDistance) return;
        m_dragProcessed = true;
        Step(way > 0 ? -1 : 1);
    }
}
