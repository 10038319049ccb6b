namespace Brinefang;

[Pending("nothing is on the air")]
public sealed class RixMI_SH_SharkRadio : SharkHomePage
{
    public override string Title => Localization.Format("RIX_HOME_RADIO_TITLE01", RixSharkHomeManager.Instance.Radio.m_level);
    public override int Waiting => RixSharkHomeManager.Instance.Radio.Waiting;
    public override void Init() { }
}
