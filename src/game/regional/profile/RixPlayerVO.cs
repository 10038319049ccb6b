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

    /// <summary>The head that is shown, and the one that helps.</summary>
    public int UserIconIndex, UserIconLevel, UserPropertyIndex, UserPropertyLevel = -1;

    /// <summary>The picture of the head.</summary>
    [Pending("everybody looks alike")] public string UserIcon => "head0_reef";
}
