namespace Brinefang;

/// <summary>The picture of what radio or pub brings: a heap of coins or gems, or a head in its frame.</summary>
public sealed class HomeRewardPicture : Component
{
    const int HighestHeap = 6;

    public LatePicture m_heap = null!;
    public HeadView m_head = null!;

    public static bool IsMoney(string sku) => sku is GameProgress.Coins or GameProgress.Gems;

    public static string Amount(HomeReward reward, int times) => (IsMoney(reward.mSku) ? "" : "x ") + Texts.Number(reward.mAmount * times);

    /// <summary>The better the tier, the larger the heap of coins.</summary>
    public void Show(HomeReward reward)
    {
        var isMoney = IsMoney(reward.mSku);
        m_heap.Object.SetActive(isMoney);
        m_head.Object.SetActive(!isMoney);
        if (!isMoney) ShowHead(reward.mSku);
        else
            m_heap.Show(reward.mSku == GameProgress.Coins ? $"ui/icons/coins{Math.Min(reward.mSelfLevel + 1, HighestHeap)}"
                : $"ui/icons/gems{Math.Min(reward.mAmount, HighestHeap)}");
    }

    void ShowHead(string sku)
    {
        var level = SharkHomeConfig.HeadLevel(sku);
        m_head.Show(RixSharkCameraManager.Instance.Catalogue[level > 0 ? AllHeadNameCate.nHead : Enum.Parse<AllHeadNameCate>(sku)].SpriteName,
            Math.Max(level, 1));
    }
}
