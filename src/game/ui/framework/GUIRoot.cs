namespace Brinefang;

/// <summary>The one root of all screens. It stays, with its layers of menus, popups and what lies over them.</summary>
public partial class GUIRoot : Component
{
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

    /// <summary>The look of the equip buttons, as the save keeps it; -1 until it does.</summary>
    [NotAuthored] public int m_abTestEquiButton = -1;

    /// <summary>Absent before the main menu was first loaded.</summary>
    [PerSession] public static partial GUIRoot Instance { get; private set; }

    public UiInput GetEventSystem => m_eventSystem;
    public UIFontLoader FontLoader { get; private set; } = null!;

    /// <summary>The object that keys and gamepads act on.</summary>
    public SceneObject? Selected { get => m_eventSystem.Selected; set => m_eventSystem.Selected = value; }

    public bool EnableAudioListener { set => m_camAudioListener.Enabled = value; }

    /// <summary>Off: a blocker over everything swallows all clicks.</summary>
    public bool InteractableUI { get => !m_UIBlocker.ActiveSelf; set => m_UIBlocker.SetActive(!value); }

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

    protected override void OnStart()
    {
        if (PlatformUtils.HasMargins) Delay(0.1f, ChangeMargins);
    }

    /// <summary>The group is drawn once for each player.</summary>
    public void ApplyRemoteConfig(RemoteConfigManager provider)
    {
        if (m_abTestEquiButton == -1) m_abTestEquiButton = provider.GetVariableInt("UI.AbTestEquipButton", 0);
    }

    public void EnableEventSystem(bool value) => m_eventSystem.Enabled = value;

    /// <summary>Tells whether it was shown before.</summary>
    public bool SetSpinner(bool enable)
    {
        var before = IsSpinnerEnabled();
        m_spinnerLayer.SetActive(enable);
        return before;
    }

    public bool IsSpinnerEnabled() => m_spinnerLayer.ActiveSelf;
}
