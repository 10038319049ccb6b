namespace Brinefang;

/// <summary>A player as others see them: the own profile, or one side of a duel.</summary>
public class RixPlayerVO
{
    public string UserId = "", UserName = "";
    public int Platform;
    public SharkType sharkType;

    /// <summary>False for a shark that this edition doesn't know.</summary>
    public bool canDisplayShark = true;

    /// <summary>What the shark wears, with commas between.</summary>
    public string equipments = "";
    public int score;

    /// <summary>What the duel cost: 1 for gems, else coins.</summary>
    public int currencyType;

    /// <summary>0 for the own profile, 1 for the player's side of a duel, 2 for the opponent's.</summary>
    public int playerVo;

    /// <summary>The head that is shown: the number of its kind, or that of an icon of earlier times. Servers may send any number.</summary>
    public int UserIconIndex;

    /// <summary>0 and less is for none.</summary>
    public int UserIconLevel;

    /// <summary>The head that helps. The player's own is chosen at home.</summary>
    public int UserPropertyIndex { get => playerVo == 0 && Heads.IsOpen ? (int)Heads.Choices.playerChoosePropertyIndex : field; set; }

    /// <summary>From 0; -1 for none.</summary>
    public int UserPropertyLevel = -1;

    static RixSharkCameraManager Heads => RixSharkCameraManager.Instance;

    /// <summary>The picture of the head.</summary>
    public string UserIcon => !Heads.IsOpen ? RixSharkCameraManager.FirstFace : Face.SpriteName;

    /// <summary>Only while there are heads.</summary>
    public CameraHeadConfig Face =>
        playerVo == 0 && !Heads.CAMERA_PLAYER_CHOOSEHEAD ? Heads.Catalogue.OfOldIcon(UserIconIndex) : Heads.Catalogue.OfNumber(UserIconIndex);
}
