/*
 * Fills its controls once from vessickLogin, redraws clock, minutes and spending at every update,
 * and on OK sends the controls back through the login's own callback. Until then, moving a control
 * changes nothing but the label beside it. Without RixKidsValidate nothing is filled, drawn or
 * sent, but OK still closes the window.
 */
namespace Brinefang;

/// <summary>For testers: changes who plays as if the partner had told it, and shows what the rules for minors go by.</summary>
public sealed class DebugKidsPolicy : Component
{
    public Toggle validate = null!, adult = null!;
    public Slider slider = null!;
    public RichLabel ageInputed = null!, m_records = null!;

    /// <summary>White in the hours of minors.</summary>
    public Color m_closed = Color.White;

    protected override void OnStart()
    {
        if (!RixKidsValidate.Instance) return;
        var player = RixKidsValidate.Instance.vessickLogin;
        (validate.On, adult.On, slider.Value) = (player.IsAutonym, player.IsAdult, player.Age);
    }

    protected override void OnUpdate()
    {
        if (!RixKidsValidate.Instance) return;
        var now = ServerTimeManager.Instance.Now;
        ageInputed.Text = $"AGE: {(int)slider.Value}";
        m_records.Color = KidsPolicyHolidayUtil.isHoliday(now) ? Color.White : m_closed;
        // The last value is the age the login holds, while the label above follows the slider; the
        // two may differ until OK.
        m_records.Text = string.Join("   ", $"{now:yyyy-MM-dd HH:mm:ss}{(KidsPolicyHolidayUtil.isLateNight(now) ? " (late)" : "")}",
            $"{RixKidsRecordManager.MinutesToday} min{(RixKidsTimePolicy.checkOneDayTime() ? " (enough)" : "")}",
            $"{RixKidsRecordManager.SpentThisMonth} ¥", RixKidsValidate.Instance.vessickLogin.Age);
    }

    public void onOkButtonClick()
    {
        // Three fields in fixed order, named, adult and age: "1;0;15" is a named minor of 15. The
        // adult toggle is sent as it stands, not worked out from the age.
        if (RixKidsValidate.Instance)
            RixKidsValidate.Instance.vessickLogin.onFetchInfoCallback($"{(validate.On ? 1 : 0)};{(adult.On ? 1 : 0)};{(int)slider.Value}");
        BrinAPI.getUIPopup(Transform).Close(UIPopup.ECloseAction.AcceptButton);
    }
}
