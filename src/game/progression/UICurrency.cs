/*
 * Takes gold and gem amounts and does nothing with them.
 */
namespace Brinefang;

[Pending("nothing is shown")]
public partial class UICurrency : Component
{
    public void SetGold(int value) { }
    public void SetGems(int value) { }
}
