namespace Brinefang;

/// <summary>The one root of all screens. It stays, with its layers of menus, popups and what lies over them.</summary>
public partial class GUIRoot : Component
{
    const string TouchLayer = "GUIRoot/Canvas/TouchLayer";

    public enum EAspect { Aspect_4_3, Aspect_16_9, Aspect_16_10, Aspect_19_9 }

    public SceneObject m_menusLayer = null!;
    public SceneObject m_popupsLayer = null!;
    public SceneObject m_topLayer = null!;
    public SceneObject m_spinnerLayer = null!;
    public SceneObject m_currencyLayer = null!;
    public SceneObject m_UIBlocker = null!;
    public UiInput m_eventSystem = null!;
    public Camera m_uiCamera = null!;
    public UiGroup m_menuCanvasGroup = null!;
    public SoundListener m_camAudioListener = null!;

    /// <summary>Absent before the main menu was first loaded.</summary>
    [PerSession] public static partial GUIRoot Instance { get; private set; }

    public UiInput GetEventSystem => m_eventSystem;
    public UIFontLoader FontLoader { get; private set; } = null!;

    /// <summary>The object that keys and gamepads act on.</summary>
    public SceneObject? Selected { get => m_eventSystem.Selected; set => m_eventSystem.Selected = value; }

    public bool EnableAudioListener { set => m_camAudioListener.Enabled = value; }

    /// <summary>As long as somebody holds it, a blocker over everything swallows all clicks.</summary>
    public Holds Blocked { get; }

    public GUIRoot() => Blocked = new(ShowBlocker);

    void ShowBlocker()
    {
        if (m_UIBlocker) m_UIBlocker.SetActive(Blocked.Any || !interactable);
    }

    bool interactable = true;

    /// <summary>Off, it is blocked until this is switched on again.</summary>
    public bool InteractableUI
    {
        get => !m_UIBlocker.ActiveSelf;
        set
        {
            interactable = value;
            ShowBlocker();
        }
    }

    protected override void OnCreate()
    {
        if (Instance)
        {
            Destroy(Object);
            return;
        }
        Instance = this;
        Object.StayOnLoad();
        FontLoader = Get<UIFontLoader>()!;
        m_spinnerLayer.SetActive(false);
        m_UIBlocker.SetActive(false);
    }

    protected override void OnUpdate()
    {
        if (marginsFor != Device.ScreenSize) ChangeMargins();
        PopupManager.Instance.Layers.Step();
    }

    public void EnableEventSystem(bool value) => m_eventSystem.Enabled = value;

    /// <summary>Nothing can be pressed below it, by keys neither. Tells whether it was shown before.</summary>
    public bool SetSpinner(bool enable)
    {
        var before = IsSpinnerEnabled();
        m_spinnerLayer.SetActive(enable);
        EnableEventSystem(!enable);
        return before;
    }

    public bool IsSpinnerEnabled() => m_spinnerLayer.ActiveSelf;

    public SceneObject SetMenuLayer(SceneObject template, bool cleanLayer)
    {
        if (cleanLayer) CleanMenuLayer();
        LetMenusAnswer();
        return instantiateOnMenuLayer(template);
    }

    public SceneObject instantiateOnMenuLayer(SceneObject template) => template.Instantiate(m_menusLayer);

    /// <summary>With `disableCanvasGroup`, the menu below takes no more input. A toast keeps nobody from anything.</summary>
    public SceneObject AddToPopupLayer(SceneObject template, bool disableCanvasGroup, bool isToast = false)
    {
        if (!isToast && CurrencyManager.Instance) CurrencyManager.Instance.FadeCurrencyBar();
        if (disableCanvasGroup) m_menuCanvasGroup.Interactable = false;
        return template.Instantiate(m_popupsLayer);
    }

    public SceneObject AddToTopLayer(SceneObject template) => template.Instantiate(m_topLayer);
    public SceneObject? topLayerChild() => m_topLayer.Children.Count > 0 ? m_topLayer.Children[0] : null;
    public SceneObject instantiateOnTouchLayer(SceneObject template) => template.Instantiate(Scenes.Find(TouchLayer));

    /// <summary>The old menu lives on until the end of the frame.</summary>
    public void CleanMenuLayer()
    {
        foreach (var child in m_menusLayer.Children) Destroy(child);
    }

    /// <summary>Popups go without a call to those who opened them.</summary>
    public void CleanPopupLayer()
    {
        Empty(m_popupsLayer);
        PopupManager.Instance.ClearPopupsStack();
        LetMenusAnswer();
    }

    public void CleanTopLayer() => Empty(m_topLayer);

    internal void LetMenusAnswer()
    {
        m_menuCanvasGroup.Interactable = true;
        if (CurrencyManager.Instance) CurrencyManager.Instance.ShowCurrencyBar();
    }

    static void Empty(SceneObject layer)
    {
        while (layer.Children.Count > 0) DestroyNow(layer.Children[0]);
    }

    public EAspect GetAspect()
    {
        var rounded = MathF.Round(m_uiCamera.Aspect, 2);
        Log.Info($"Camera apect: {m_uiCamera.Aspect} Rounded Float aspect: {rounded:0.00}");
        return rounded switch
        {
            <= 1.33f => EAspect.Aspect_4_3,
            <= 1.6f => EAspect.Aspect_16_10,
            <= 1.78f => EAspect.Aspect_16_9,
            _ => EAspect.Aspect_19_9,
        };
    }

    /// <summary>Pixels from the lower left.</summary>
    public bool RayCastUI(float x, float y) => UiInput.HitTest(new Vector2(x, y)) != null;

    /// <summary>Whether its place lies on the screen, or at most `margin` pixels outside of it; its size counts for nothing.</summary>
    public bool ContainsRectTransform(UiRect rect, float margin)
    {
        var point = m_uiCamera.WorldToScreen(rect.Transform.Position);
        return !RectOutForLeft(rect, margin) && !RectOutForRight(rect, margin) && point.Y > -margin && point.Y < Device.ScreenSize.Y + margin;
    }

    public bool RectOutForLeft(UiRect rect, float margin) => m_uiCamera.WorldToScreen(rect.Transform.Position).X < -margin;
    public bool RectOutForRight(UiRect rect, float margin) => m_uiCamera.WorldToScreen(rect.Transform.Position).X > Device.ScreenSize.X + margin;

    public static void SetLeft(UiRect rect, float value) => rect.OffsetMin = rect.OffsetMin with { X = value };
    public static void SetRight(UiRect rect, float value) => rect.OffsetMax = rect.OffsetMax with { X = -value };
    public static void SetTop(UiRect rect, float value) => rect.OffsetMax = rect.OffsetMax with { Y = -value };
    public static void SetBottom(UiRect rect, float value) => rect.OffsetMin = rect.OffsetMin with { Y = value };

    /// <summary>Left, right, top, bottom. Both sides get the larger margin, so that the middle stays the middle.</summary>
    public void SetCutOutMargins(SceneObject layer, IReadOnlyList<short> margins)
    {
        var side = Math.Max(margins[0], margins[1]);
        if (side <= 0 || layer.Get<UiRect>() is not { } rect) return;
        SetLeft(rect, side);
        SetRight(rect, side);
    }

    Vector2 marginsFor;   // the size of the window

    /// <summary>Pictures that fill the screen reach its edges all the same; see <see cref="Image.ReachesEdges"/>.</summary>
    void ChangeMargins()
    {
        marginsFor = Device.ScreenSize;
        var scale = m_menusLayer.GetInParents<UiCanvas>()!.UnitsPerPixel;
        var margins = Array.ConvertAll(PlatformUtils.GetMarginOffsets_LeftRightTopBottom(), pixels => (short)(pixels * scale));
        foreach (var layer in (ReadOnlySpan<SceneObject>)[m_menusLayer, m_popupsLayer, m_topLayer, m_currencyLayer])
        {
            layer.Get<UiRect>()!.Margins = default(Vector4);
            SetCutOutMargins(layer, margins);
        }
    }
}
