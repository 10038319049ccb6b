using static Brinefang.RixSharkHomeManager;

namespace Brinefang;

/// <summary>A room of the home. It lies in the menu, which shows one at a time.</summary>
public abstract class SharkHomePage : Component
{
    public RixMenu_SharkHome Home => GetInParents<RixMenu_SharkHome>(inactiveToo: true)!;

    /// <summary>What stands in the title.</summary>
    public abstract string Title { get; }

    /// <summary>Shows what there is now: when one comes in, and when a new day has begun.</summary>
    public abstract void Init();

    /// <summary>So many things can be taken here.</summary>
    public virtual int Waiting => 0;

    /// <summary>Keys begin here; without one, at the room's tab.</summary>
    public virtual SceneObject? First => null;

    /// <summary>Explains the room.</summary>
    public virtual void ShowItemInfo() { }

    /// <summary>It has a screen of its own open, which Escape closes first.</summary>
    public virtual bool GoesBack() => false;
}

/// <summary>The sharks' home: the lagoon, and in it a room for the radio, the pub and the camera.</summary>
public sealed class RixMenu_SharkHome : Menu
{
    /// <summary>In the order of <see cref="SharkHomeType"/>.</summary>
    public SharkHomePage[] m_pages = [];
    public HomeTab[] m_tabs = [];

    public RichLabel m_title = null!;
    public SceneObject m_objBtnDesc = null!;

    /// <summary>What makes room for the screens of a page.</summary>
    public SceneObject[] m_frame = [];

    public HomeHop m_hop = null!;

    static RixSharkHomeManager Model => RixSharkHomeManager.Instance;
    SharkHomePage Page => m_pages[(int)Model.m_SharkHomeType];

    protected override void OnCreate()
    {
        MenuManager.Instance.showSharkCarousel = false;
        Model.ResetIfDue();
        base.OnCreate();
        for (var i = 0; i < m_tabs.Length; i++)
        {
            var page = (SharkHomeType)i;
            m_tabs[i].Get<Button>()!.Clicked += () => OnButton_ChangePage(page);
        }
        InitSharkHome();
    }

    public void OnButton_ChangePage(SharkHomeType page)
    {
        if (page == Model.m_SharkHomeType || IsMenuTouchBlocked()) return;
        Model.m_SharkHomeType = page;
        InitSharkHome();
    }

    void InitSharkHome()
    {
        foreach (var page in m_pages) page.Object.SetActive(page == Page);
        for (var i = 0; i < m_tabs.Length; i++) m_tabs[i].Choose(m_pages[i] == Page);
        m_objBtnDesc.SetActive(Page is not RixMI_SH_SharkCamera);
        Refresh();
    }

    /// <summary>The page in view shows what has changed.</summary>
    public void Refresh()
    {
        Page.Init();
        m_title.Text = Page.Title;
        for (var i = 0; i < m_tabs.Length; i++) m_tabs[i].m_badge.Show(m_pages[i].Waiting);
        m_firstButton = Page.First is var first && first ? first : m_tabs[(int)Model.m_SharkHomeType].Object;
    }

    /// <summary>Title and tabs give way to a screen of the page.</summary>
    public void ShowFrame(bool show)
    {
        foreach (var part in m_frame) part.SetActive(show);
    }

    public void OnButton_TitleInfo()
    {
        if (!IsMenuTouchBlocked()) Page.ShowItemInfo();
    }

    protected override void OnBackButtonClicked()
    {
        if (Page.GoesBack() || IsMenuTouchBlocked()) return;
        BrinAPI.savePlayerData();
        MenuManager.Instance.backMain(SharkType.none, isSharkDiscount: false);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (Model.ResetIfDue()) Refresh();
    }

    /// <summary>The picture of a new head hops to the camera's tab.</summary>
    public void SendToCamera(Image head) => m_hop.Send(head, m_tabs[(int)SharkHomeType.sharkCamera].Transform);

    /// <summary>A message around something that belongs to the home. `title` is localised already.</summary>
    public static T ShowPopWnd<T>(string title, Action<UIPopup.ECloseAction>? closeFunc) where T : Popup_Additive_Base_SharkRadio
    {
        var popup = PopupManager.Instance.Messages.OpenShowMessage(title, "", closeFunc);
        popup.ShowClosePopupButton = true;
        var content = Content.Load<SceneObject>($"GUIPrefabs/{typeof(T).Name}")!.Instantiate(popup.Content.Object).Get<T>()!;
        popup.SetSize(content.m_windowSize);
        return content;
    }
}

/// <summary>Leads to a room of the home.</summary>
public sealed class HomeTab : Component
{
    public Image m_back = null!;
    public SceneObject m_mark = null!;
    public CountBadge m_badge = null!;
    public Color m_chosen = Color.White, m_other = Color.White;

    public void Choose(bool isChosen)
    {
        m_back.Color = isChosen ? m_chosen : m_other;
        m_mark.SetActive(isChosen);
    }
}

/// <summary>Jumps in an arc from one place to another, and is gone.</summary>
public sealed class HomeHop : Component
{
    public float m_seconds = 0.7f, m_height = 260;   // units

    public void Send(Image picture, Transform to)
    {
        var image = Get<Image>()!;
        image.Sprite = picture.Sprite;
        Object.SetActive(true);
        var (from, target) = (picture.Transform.Position, to.Position);
        Tween.Between(this, 0f, 1f, m_seconds, way =>
        {
            Transform.Position = Vector3.Lerp(from, target, way) + new Vector3(0, m_height * 4 * way * (1 - way), 0);
            Transform.LocalScale = new(1 - 0.6f * way);
        }).Eased(Ease.InOutSine).OnComplete(() => Object.SetActive(false));
    }
}
