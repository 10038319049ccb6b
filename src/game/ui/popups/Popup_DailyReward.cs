/*
 * Holds two popups whose Setup methods are empty and ignore their input.
 */
namespace Brinefang;

[Pending("there is no daily reward")]
public class Popup_DailyReward : UIPopup
{
    public void Setup() { }
}

[Pending("there is no daily reward")]
public class Popup_DailyReward_Screen : UIPopup
{
    public void Setup(int group) { }
}
