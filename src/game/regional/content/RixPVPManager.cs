namespace Brinefang;

[Pending("nobody can be challenged")]
public partial class RixPVPManager : RixMonoSingleton<RixPVPManager>
{
    public void Init() { }
}
