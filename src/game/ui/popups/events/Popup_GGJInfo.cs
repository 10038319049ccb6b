/*
 * Gives UIPopup a type of its own and adds nothing to it.
 */
namespace Brinefang;

[Pending("the clean-up event never takes place")]
public class Popup_GGJInfo : UIPopup;
