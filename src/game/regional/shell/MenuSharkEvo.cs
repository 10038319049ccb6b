/*
 * Declares two menus without behaviour; setup ignores the shark it gets.
 */
namespace Brinefang;

[Pending("no shark can be tried")]
public partial class MenuSharkEvo : UIMenu
{
    public void setup(SharkType sharkType) { }
}

[Pending("the offer is never made")]
public partial class RixMenuDino : UIMenu;
