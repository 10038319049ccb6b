namespace Brinefang;

[Pending("there is no daily reward")]
public partial class Popup_DailyReward : UIPopup
{
    public void Setup() { }
}

[Pending("there is no daily reward")]
public partial class Popup_DailyReward_Screen : UIPopup
{
    public void Setup(int group) { }
}
