namespace Brinefang;

/// <summary>A red disc with the number of things that wait; gone when there are none. A golden dot only invites to have a look.</summary>
public sealed class CountBadge : Component
{
    const float SizeOfDot = 0.5f;

    public RichLabel m_count = null!;
    public Sprite? m_dot;

    int shown = -1;
    bool? invites;
    Sprite? disc;

    public void Show(int count, bool invitesOnly = false)
    {
        if (count == shown && invitesOnly == invites) return;
        (shown, invites) = (count, invitesOnly);
        Object.SetActive(count > 0);
        if (count == 0) return;
        var image = Get<Image>()!;
        disc ??= image.Sprite;
        image.Sprite = invitesOnly ? m_dot : disc;
        Transform.LocalScale = new(invitesOnly ? SizeOfDot : 1);
        m_count.Text = invitesOnly ? "" : Texts.Number(count);
    }
}
