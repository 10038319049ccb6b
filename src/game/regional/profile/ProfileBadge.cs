/*
 * Shows the chosen head's face and its bonus on a menu button that leads to the shark camera.
 * Creation subscribes to the profile's Changed event and draws once; each later change redraws
 * everything from Heads.Choices, until OnDestroy unsubscribes.
 */
namespace Brinefang;

/// <summary>Beside the shark's name: the player's face, and what the chosen head adds to each run. Leads to the heads.</summary>
public sealed class ProfileBadge : ButtonOnMenu
{
    const float Edges = 36;   // of the bonus

    public HeadView m_imgSprite3D = null!;
    public SceneObject m_objMainProperty = null!;
    public Label m_labProperty = null!;

    static RixSharkCameraManager Heads => RixSharkCameraManager.Instance;

    public override bool IsShown => Heads.IsOpen && PlayerProfile.Instance.Player is not null && RixHomeButton.IsModeEnabled();

    protected override void OnCreate()
    {
        base.OnCreate();
        if (Heads.IsOpen && RixHomeButton.IsModeEnabled()) PlayerProfile.Instance.Fetch();
        PlayerProfile.Instance.Changed += RefreshMenuPropertyUI;
        RefreshMenuPropertyUI();
    }

    protected override void OnDestroy() => PlayerProfile.Instance.Changed -= RefreshMenuPropertyUI;

    void RefreshMenuPropertyUI()
    {
        // While heads are closed, neither Choices nor Bag is read, and the badge keeps what it
        // drew last.
        if (!Heads.IsOpen) return;
        var face = Heads.Choices.Face;
        m_imgSprite3D.Show(face, Heads.Bag.RecordOf(face.m_nameId));
        m_objMainProperty.SetActive(Heads.Choices.Bonus.Count > 0);
        m_labProperty.Text = HeadChoices.GetHeadPropertyDesc(Heads.Choices.Bonus, needColor: false, neednewline: false);
        // The text must be set first, as the box is measured from it: a label 100 wide gives 136.
        m_objMainProperty.Get<UiRect>()!.Width = m_labProperty.PreferredWidth + Edges;
    }

    protected override void Open() => RixHomeButton.Enter(RixSharkHomeManager.SharkHomeType.sharkCamera);
}
