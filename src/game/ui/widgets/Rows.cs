namespace Brinefang;

/// <summary>
/// A list on a screen, one row for each thing. The first row is authored and is the template of the others, which stand
/// beside it. Rows are used again whenever the list changes, so that keys and gamepads stay where they were.
/// </summary>
public sealed class Rows<T>(T first) where T : Component
{
    readonly List<T> rows = [first];

    /// <summary>Those in sight.</summary>
    public IReadOnlyList<T> Shown => rows.FindAll(static row => row.Object.ActiveSelf);

    /// <summary>`fill` sets everything that may differ: a row has shown something else before, and a copy begins as the first one is.</summary>
    public void Show<TItem>(IReadOnlyList<TItem> items, Action<T, TItem> fill)
    {
        while (rows.Count < items.Count) rows.Add(first.Instantiate(first.Object.Parent));
        var focused = rows.FindIndex(HasFocus);
        for (var i = 0; i < rows.Count; i++)
        {
            rows[i].Object.SetActive(i < items.Count);
            if (i < items.Count) fill(rows[i], items[i]);
        }
        if (focused >= items.Count && items.Count > 0 && rows[items.Count - 1].GetInChildren<Button>() is { } last) GUIRoot.Instance.Selected = last.Object;
    }

    static bool HasFocus(T row) =>
        GUIRoot.Instance && GUIRoot.Instance.Selected is var selected && selected && (selected == row.Object || selected.IsBelow(row.Object));
}
