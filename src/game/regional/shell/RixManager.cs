namespace Brinefang;

[Pending("no regional service is there")]
public partial class RixManager : RixMonoSingleton<RixManager>
{
    public void init() { }
    public void onPersistenceLoadDone() { }
}
