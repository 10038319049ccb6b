namespace Brinefang;

/// <summary>
/// All sharks in a row, as large as they are, and a view that goes from one to the next. The lagoon is too small for that
/// way and would dwarf the small ones, so it stays with the view: what moves and grows is the row, which looks the same.
/// </summary>
public partial class SharksCarouselManager : Component
{
    const float SHARKS_OFFSET = 50;      // units from one shark to the next
    const float StageDistance = 24;      // units from the lagoon's camera to the stage
    const float LengthsAway = 2.4f;      // from the view to the shark that it shows
    const float StepBack = 10;           // units, in the middle of the way to another shark
    public const float SecondsToScroll = 0.5f;
    const float SecondsToZoom = 0.1f;
    const float HigherUp = 2.4f;         // units on the stage, while something covers the lower part
    const float Smaller = 0.26f;         // then, too
    const float ZoomedOut = 35;          // units from the row, while it is dragged along the bar
    const float InSight = 45;            // units on the stage, to each side
    const float PictureHeight = 0.536f;  // of what the lagoon's camera sees 1 unit away
    const int Ahead = 3;                 // places on each side whose sharks are made before one gets there

    public Transform m_sharksCamTransform = null!;

    /// <summary>Holds the row.</summary>
    public SceneObject m_stage = null!;

    /// <summary>Holds the sharks that regional menus show in its place.</summary>
    public SceneObject m_guests = null!;

    readonly Dictionary<SharkType, Menu_Shark> sharks = [];
    readonly HashSet<SharkType> failed = [];
    SharkType[] m_sharksOrder = [];
    Vector3 view, home;   // along the row, and of the stage
    float lifted;         // 1 is all the way
    float zoom = 1;
    bool isOutside;       // the view is far above the shark
    Tween? scroll;
    Task? making;

    /// <summary>Absent during a run.</summary>
    [PerSession] public static partial SharksCarouselManager? Instance { get; private set; }

    /// <summary>The one in view, or on its way there.</summary>
    public SharkType ActiveShark { get; private set; } = SharkType.none;
    public int ActiveSharkIndex => GetSharkIndex(ActiveShark);
    public int GetSharksCount() => m_sharksOrder.Length;

    /// <summary>The view has come to rest at a shark.</summary>
    public event Action? OnScrollFinished;

    static SharkStats Stats => King._Instance._SharkStats;

    protected override void OnCreate()
    {
        Instance = this;
        home = m_stage.Transform.LocalPosition;
    }

    public void LoadSharks()
    {
        PositionSharks();
        SetShark(Stats.currentShark);
    }

    /// <summary>Of a shark with two forms the row has the one that the player has. A new shark may bring others to light.</summary>
    public void PositionSharks()
    {
        m_sharksOrder = [.. Stats.m_basicSharksOrder.Concat(SharkStats.noveltyTypes).Where(shark => IsOnShow(shark) && !failed.Contains(shark))];
        foreach (var gone in sharks.Keys.Except(m_sharksOrder).ToArray())
        {
            DestroyNow(sharks[gone].Object);
            sharks.Remove(gone);
        }
        foreach (var (type, shark) in sharks)
        {
            Place(type, shark);
            shark.RefreshSiluette();
        }
    }

    static bool IsOnShow(SharkType shark) =>
        (shark != SharkType.box || Stats.Unlocks.IsSharkOwned(shark)) && Stats.Unlocks.isSelectable(shark) &&
        Stats.Unlocks.GetSharkVisibility(shark) != SecretSharkVisibility.invisible;

    /// <summary>-1 for one that isn't in the row.</summary>
    public int GetSharkIndex(SharkType shark) => Array.IndexOf(m_sharksOrder, shark);

    public SharkType GetSharkType(int index) => index >= 0 && index < m_sharksOrder.Length ? m_sharksOrder[index] : SharkType.none;

    /// <summary>Made at once if need be.</summary>
    public Menu_Shark GetMenuShark(SharkType shark)
    {
        if (!sharks.ContainsKey(shark)) Make(shark);
        return sharks[shark];
    }

    /// <summary>Without a way there.</summary>
    public void SetShark(SharkType shark)
    {
        if (GetSharkIndex(shark) < 0) return;
        scroll?.Kill();
        ActiveShark = shark;
        GetMenuShark(shark);
        view = ViewOf(shark);
        PlaceRow();
    }

    public void ScrollToShark(SharkType shark)
    {
        if (GetSharkIndex(shark) < 0) return;
        scroll?.Kill();
        ActiveShark = shark;
        var (from, to) = (view, ViewOf(shark));
        var back = StepBack * MathF.Min(MathF.Abs(to.X - from.X) / SHARKS_OFFSET, 1);
        scroll = new Tween(this, SecondsToScroll, way => view = Vector3.Lerp(from, to, way) - new Vector3(0, 0, back * MathF.Sin(way * MathF.PI)))
            .Eased(Ease.InOutSine).OnComplete(() => OnScrollFinished?.Invoke());
    }

    /// <summary>The one in view turns faster and faster, while the model of its other form is made.</summary>
    public Tween Whirl(SharkType other)
    {
        _ = Content.LoadAhead<Mesh>($"models/sharks/{other}");
        return GetMenuShark(ActiveShark).Whirl();
    }

    /// <summary>The row follows a pointer to the right.</summary>
    public void Drag(float pixels)
    {
        scroll?.Kill();
        view.X += pixels / Device.ScreenSize.Y * PictureHeight * view.Z;
    }

    /// <summary>So far that one sees how large they are.</summary>
    public void CameraMoveOut()
    {
        scroll?.Kill();
        scroll = Tween.To(this, () => view.Z, far => view.Z = far, -ZoomedOut, SecondsToZoom);
    }

    /// <summary>To a place in the row, or between two; the way over empty water is short.</summary>
    public void DragSharkSelector(float index)
    {
        var (from, part) = (MathF.Floor(index), index - MathF.Floor(index));
        view.X = (from + Math.Clamp((part - 0.45f) / 0.1f, 0, 1)) * SHARKS_OFFSET;
    }

    /// <summary>1 is as ever.</summary>
    public float Zoom { get => zoom; set => zoom = Math.Clamp(value, 0.5f, 2); }

    public void MakeRoomBelow(bool on) => Tween.To(this, () => lifted, part => lifted = part, on ? 1 : 0, 2 * SecondsToZoom);

    Vector3 ViewOf(SharkType shark) => new(GetSharkIndex(shark) * SHARKS_OFFSET, 0, -LengthsAway * Menu_Shark.LengthOf(Stats.GetStats(shark)));

    protected override void OnUpdate()
    {
        ComeIn();
        PlaceRow();
        if (making is null or { IsCompleted: true } && NextToMake() is not SharkType.none and var shark) making = MakeAhead(shark);
    }

    /// <summary>Two sharks in one place would be seen through each other: another than that of the splash picture comes up when that has faded.</summary>
    void ComeIn()
    {
        var wasOutside = isOutside;
        isOutside = SplashLoader.IsInView && ActiveShark is not (SharkType.reef or SharkType.none);
        if (isOutside) view = ViewOf(ActiveShark) with { Y = -ViewOf(ActiveShark).Z };
        else if (wasOutside) ScrollToShark(ActiveShark);
    }

    /// <summary>As if a camera stood at `view`.</summary>
    void PlaceRow()
    {
        var scale = StageDistance / -view.Z * (1 - Smaller * lifted) * zoom;
        m_stage.Transform.LocalScale = new Vector3(scale);
        m_stage.Transform.LocalPosition = home - new Vector3(view.X, view.Y, 0) * scale + new Vector3(0, HigherUp * lifted, 0);
        foreach (var (type, shark) in sharks) shark.Object.SetActive(MathF.Abs(GetSharkIndex(type) * SHARKS_OFFSET - view.X) * scale < InSight);
    }

    /// <summary>The nearest one that is missing.</summary>
    SharkType NextToMake()
    {
        var here = (int)MathF.Round(view.X / SHARKS_OFFSET);
        for (var away = 0; away <= Ahead; away++)
            for (var side = 1; side >= -1; side -= 2)
                if (GetSharkType(here + away * side) is not SharkType.none and var shark && !sharks.ContainsKey(shark)) return shark;
        return SharkType.none;
    }

    async Task MakeAhead(SharkType shark)
    {
        try
        {
            await Menu_Shark.BuildAhead(shark);
            if (this && GetSharkIndex(shark) >= 0 && !sharks.ContainsKey(shark)) Make(shark);
        }
        catch (Exception e)
        {
            Log.Exception(e);
            if (this) LeaveOut(shark);
        }
    }

    /// <summary>The row closes up.</summary>
    void LeaveOut(SharkType shark)
    {
        var index = GetSharkIndex(shark);
        failed.Add(shark);
        PositionSharks();
        SetShark(ActiveShark == shark ? GetSharkType(Math.Max(index - 1, 0)) : ActiveShark);
        if (MenuManager.Instance.GetCurrentMenu is UIMenu_Main menu) menu.OnTryScrollToShark(ActiveShark);
    }

    void Make(SharkType type)
    {
        var shark = Menu_Shark.LoadMenuShark(Stats.GetStats(type), m_stage);
        sharks[type] = shark;
        Place(type, shark);
    }

    void Place(SharkType type, Menu_Shark shark) => shark.Transform.LocalPosition = new Vector3(GetSharkIndex(type) * SHARKS_OFFSET, 0, 0);
}
