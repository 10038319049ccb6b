namespace Brinefang;

[Pending("nobody has work")]
public sealed class RixMI_SH_SharkPub : SharkHomePage
{
    public override string Title => Localization.Format("RIX_HOME_BAR_TITLE01", RixSharkHomeManager.Instance.Pub.m_level);
    public override int Waiting => RixSharkHomeManager.Instance.Pub.Waiting;
    public override void Init() { }
}
