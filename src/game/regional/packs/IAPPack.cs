namespace Brinefang;

/// <summary>Base of what shows a pack and sells it.</summary>
[Pending("it sells nothing")]
public class IAPPack : Component
{
    public PackLocalStoreProduct? product { get; private set; }

    public void setup(PackLocalStoreProduct pack)
    {
        product = pack;
        onSetup();
    }

    public void onBuyClick() { }

    protected virtual void onSetup() { }
    protected virtual void onBuyClicked() { }
    protected virtual void onBuySuccess() { }
}
