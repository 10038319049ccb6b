namespace Brinefang;

/// <summary>What a duel with one kind of shark costs and brings.</summary>
[Pending("nobody can be challenged")]
public sealed class PVPSharkConfig;

/// <summary>Two players and their scores.</summary>
[Pending("nobody can be challenged")]
public sealed class PVPMatch;

[Pending("nobody can be challenged")]
public partial class Menu_PVPProcess : UIMenu
{
    public void Setup(bool isGems, PVPSharkConfig pvpSharkConfig) { }
}

[Pending("nobody can be challenged")]
public partial class PVPEquip : UIMenu
{
    public void setup(SharkType sharkType) { }
}

[Pending("nobody can be challenged")]
public partial class Menu_PVPResult : UIMenu
{
    public void Setup(PVPMatch matchInfo) { }
}
