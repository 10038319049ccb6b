namespace Brinefang;

/// <summary>The one root of all screens. It stays, with its layers of menus, popups and what lies over them.</summary>
public partial class GUIRoot : Component
{
    public SceneObject m_menusLayer = null!;
    public SceneObject m_popupsLayer = null!;
    public SceneObject m_topLayer = null!;
    public SceneObject m_spinnerLayer = null!;
    public UiGroup m_menuCanvasGroup = null!;
    public SoundListener m_camAudioListener = null!;

    static readonly PerSession<GUIRoot?> instance = new();

    /// <summary>Absent before the main menu was first loaded.</summary>
    public static GUIRoot Instance => instance.Value!;

    public bool EnableAudioListener { set => m_camAudioListener.Enabled = value; }

    public SceneObject SetMenuLayer(SceneObject template, bool cleanLayer)
    {
        if (cleanLayer) CleanMenuLayer();
        m_menuCanvasGroup.Interactable = true;
        return template.Instantiate(m_menusLayer);
    }

    public SceneObject AddToPopupLayer(SceneObject template, bool disableCanvasGroup)
    {
        if (disableCanvasGroup) m_menuCanvasGroup.Interactable = false;
        return template.Instantiate(m_popupsLayer);
    }

    public SceneObject AddToTopLayer(SceneObject template) => template.Instantiate(m_topLayer);

    public void CleanMenuLayer()
    {
        foreach (var child in m_menusLayer.Children) Destroy(child);
    }

    public void CleanPopupLayer()
    {
        Empty(m_popupsLayer);
        PopupManager.Instance.ClearPopupsStack();
        m_menuCanvasGroup.Interactable = true;
    }

    public void CleanTopLayer() => Empty(m_topLayer);

    /// <summary>Tells whether it was shown before.</summary>
    public bool SetSpinner(bool enable)
    {
        var before = m_spinnerLayer.ActiveSelf;
        m_spinnerLayer.SetActive(enable);
        return before;
    }

    protected override void OnCreate()
    {
        if (Instance)
        {
            Destroy(Object);
            return;
        }
        instance.Value = this;
        Object.StayOnLoad();
        m_spinnerLayer.SetActive(false);
    }

    static void Empty(SceneObject layer)
    {
        while (layer.Children.Count > 0) DestroyNow(layer.Children[0]);
    }
}
