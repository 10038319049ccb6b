namespace Brinefang;

[Pending("no shark can be tried")]
public class MenuSharkEvo : UIMenu
{
    public void setup(SharkType sharkType) { }
}

[Pending("the offer is never made")]
public class RixMenuDino : UIMenu
{
    public void setup(PackLocalStoreProduct pack) { }
}
