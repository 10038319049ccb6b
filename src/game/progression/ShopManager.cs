namespace Brinefang;

[Pending("nothing is for sale")]
public partial class ShopManager
{
    public void ApplyContentChanges(NestedDictionary content) { }
}
