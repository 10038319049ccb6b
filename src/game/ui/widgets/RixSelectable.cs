namespace Brinefang;

/// <summary>A tile that looks different once it was chosen. Whoever owns it takes the choice from the others.</summary>
public sealed class RixSelectable : Component
{
    /// <summary>Of the picture while it is chosen.</summary>
    public Color color = Color.White;
    public Vector2 localScale = Vector2.One;

    Color initColor;
    Vector3 initLocalScale;
    Image image = null!;
    Func<bool>? clickBlocker;

    public event Action<RixSelectable>? clickedListener;

    public int ID { get; private set; }

    public void setup(int id, Func<bool>? blocker) => (ID, clickBlocker) = (id, blocker);

    protected override void OnCreate()
    {
        image = Get<Image>()!;
        (initColor, initLocalScale) = (image.Color, Transform.LocalScale);
    }

    public void setSelected(bool isOn)
    {
        image.Color = isOn ? color : initColor;
        Transform.LocalScale = isOn ? new(localScale, 1) : initLocalScale;
    }

    public void onClicked()
    {
        if (clickBlocker?.Invoke() == true) return;
        setSelected(true);
        clickedListener?.Invoke(this);
    }
}
