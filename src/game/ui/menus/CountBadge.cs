namespace Brinefang;

/// <summary>A red disc with the number of things that wait; gone when there are none.</summary>
public sealed class CountBadge : Component
{
    public RichLabel m_count = null!;

    int shown = -1;

    public void Show(int count)
    {
        if (count == shown) return;
        shown = count;
        Object.SetActive(count > 0);
        if (count > 0) m_count.Text = Texts.Number(count);
    }
}
