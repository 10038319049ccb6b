namespace Brinefang;

[Pending("there are no sets")]
public partial class AccessoriesSetManager
{
    public void Init() { }
}
