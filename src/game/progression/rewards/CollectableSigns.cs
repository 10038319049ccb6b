namespace Brinefang;

/// <summary>Is there only while a hunt runs.</summary>
public sealed class IsCollectableEnabled : Component
{
    public string collectableName = "";

    protected override void OnStart()
    {
        if (!King._Instance || !King._Instance._CollectablesManager.IsCollectableActive(collectableName)) Destroy(Object);
    }
}

/// <summary>Shows what is below it once the player has found one thing of a hunt.</summary>
public sealed class IsCollectableItemEarned : Component
{
    const int FramesBetweenLooks = 121;

    public string collectableName = "", collectableItemSku = "";

    bool mEarned;
    int ticks;

    protected override void OnStart() => Show();

    protected override void OnUpdate()
    {
        if (++ticks < FramesBetweenLooks) return;
        ticks = 0;
        if (mEarned != IsEarned) Show();
    }

    bool IsEarned => King._Instance && King._Instance._CollectablesManager.IsCollectableItemCollected(collectableName, collectableItemSku);

    void Show()
    {
        mEarned = IsEarned;
        foreach (var child in Object.Children) child.SetActive(mEarned);
    }
}
