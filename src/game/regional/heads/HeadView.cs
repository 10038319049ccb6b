namespace Brinefang;

/// <summary>A head in its frame. The colour of the frame tells the level, from blue to violet; a head that the player never had is grey.</summary>
public sealed class HeadView : Component
{
    public Image m_frame = null!, m_picture = null!;
    public Label? m_stars;

    /// <summary>By level; the first one is for none.</summary>
    public Sprite[] m_frames = [];

    /// <summary>Stands there until the picture is painted.</summary>
    public Sprite m_outline = null!;
    public Color m_outlineColor = Color.Black;
    public Material m_grey = null!;

    string? waitsFor;

    public void Show(CameraHeadConfig head, int level, bool isGrey = false)
    {
        m_frame.Material = m_picture.Material = isGrey ? m_grey : null;
        Show(head.SpriteName, isGrey ? Math.Max(level, 1) : level);
        if (m_stars) m_stars.Text = Stars(head.m_starNum);
    }

    /// <summary>By the name of its picture, which may come from others; without stars. Levels below 1 have no frame of their own.</summary>
    public void Show(string picture, int level)
    {
        m_frame.Sprite = m_frames[Math.Clamp(level, 0, m_frames.Length - 1)];
        if (m_stars) m_stars.Text = "";
        waitsFor = picture;
        m_picture.Sprite = m_outline;
        m_picture.Color = m_outlineColor;
        OnUpdate();
    }

    protected override void OnUpdate()
    {
        if (waitsFor is null || HeadPictures.Get(waitsFor) is not { } picture) return;
        waitsFor = null;
        m_picture.Sprite = picture;
        m_picture.Color = Color.White;
    }

    static readonly IReadOnlyList<string> stars =
        Array.AsReadOnly([.. Enumerable.Range(0, HeadCatalogue.Stars + 1).Select(static count => new string('★', count))]);
    public static string Stars(int count) => stars[count];
}
