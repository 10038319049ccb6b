namespace Brinefang;

/// <summary>A card with a player's head and name. While the player isn't known yet, heads come and go.</summary>
public class ProfileInfo : Component
{
    const float showNextTime = 1;   // seconds
    const string Unknown = "???";

    /// <summary>Names come from others: they are shown as they are.</summary>
    public Label userName = null!;
    public HeadView m_head = null!;

    /// <summary>What the player's other head adds. Cards during a duel have no place for it.</summary>
    public SceneObject? obj_itemProperty;
    public Label? lab_property;

    bool searches;
    int shown;
    float next;

    static RixSharkCameraManager Heads => RixSharkCameraManager.Instance;

    /// <summary>Nobody is known yet: faces come and go.</summary>
    public void reset()
    {
        (searches, next) = (true, 0);
        userName.Text = Unknown;
        if (obj_itemProperty) obj_itemProperty.SetActive(false);
        shown = Rng.Range(0, (int)AllHeadNameCate.abyssharkEvolved);
        showNext();
    }

    protected override void OnUpdate()
    {
        if (!searches) return;
        next += Clock.RealDelta;
        if (next >= showNextTime) showNext();
    }

    void showNext()
    {
        (shown, next) = (shown % (int)AllHeadNameCate.abyssharkEvolved + 1, 0);
        m_head.Show(Heads.IsOpen ? Heads.Catalogue.OfNumber(shown).SpriteName : RixSharkCameraManager.FirstFace, -1);
    }

    /// <summary>`picture` is the name of the head's. Without a level of -1 the head has its frame, and its bonus stands below.</summary>
    public void set(string nickname, string picture, int avatarLevel, int propertyIndex, int propertyLevel)
    {
        searches = false;
        userName.Text = NameRules.Cut(nickname);
        m_head.Show(picture, avatarLevel);
        if (!obj_itemProperty || !lab_property) return;
        obj_itemProperty.SetActive(avatarLevel >= 0 && propertyIndex >= 0 && propertyLevel >= 0);
        var bonus = Heads.IsOpen && Enum.IsDefined((AllHeadNameCate)propertyIndex)
            ? Heads.Catalogue[(AllHeadNameCate)propertyIndex].m_properties.ElementAtOrDefault(propertyLevel) : null;
        lab_property.Text = HeadChoices.GetHeadPropertyDesc(bonus ?? [], needColor: true, neednewline: true);
    }

    public void OnButton_HomeInfo() =>
        RixPopupMessage.show("RIX_HOME_TITLE01", "RIX_HOME_PHOTO_TIP34",
            RixPopupMessage.ContentIconType.Insular, RixPopupMessage.TitleIconType.Warning, alwaysShowCloseButton: true);
}
