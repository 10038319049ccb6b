namespace Brinefang;

/// <summary>What radio and pub show of each of their rewards: what it is, how good it is, and whether it waits, in gold.</summary>
public abstract class HomeCard : Component
{
    const int HighestHeap = 6;

    public RichLabel m_lab_Title = null!, m_lab_RedAmount = null!, m_lab_Desc = null!;
    public LatePicture m_img_Reward = null!;

    /// <summary>Around heads: its colour tells their level.</summary>
    public Image m_img_RewardFrame = null!;

    /// <summary>As many as show tell the tier.</summary>
    public SceneObject[] m_parent_Stars = [];

    public SceneObject m_gold = null!, m_obj_BtnGetReward = null!;
    public SceneObject m_imgLock = null!, m_imgUnlock = null!;

    /// <summary>One at a time shows: what can be done with the reward now.</summary>
    public SceneObject[] m_actions = [];

    protected int Index { get; private set; }
    protected RixMenu_SharkHome Home => GetInParents<RixMenu_SharkHome>(inactiveToo: true)!;

    protected void Show(int index, HomeSlot slot, HomeReward? reward)
    {
        Index = index;
        Object.SetActive(reward is not null);   // a draw may have left it empty
        if (reward is null) return;
        m_lab_Title.Text = reward.mName;
        ShowReward(reward);
        for (var i = 0; i < m_parent_Stars.Length; i++) m_parent_Stars[i].SetActive(i <= reward.mSelfLevel);
        m_gold.SetActive(slot.mComplete);
        m_obj_BtnGetReward.SetActive(slot.mComplete);
        m_imgLock.SetActive(slot.mLock);
        m_imgUnlock.SetActive(!slot.mLock);
    }

    /// <summary>Keys stay at the card when its button gives way to another.</summary>
    protected void KeepFocus()
    {
        var focus = Home.ButtonFocusForJoystick;
        if (!focus || focus.ActiveSelf || !focus.IsBelow(Object)) return;
        foreach (var action in m_actions)
            if (action.ActiveSelf) Home.ButtonSelectedForJoystick = action;
    }

    void ShowReward(HomeReward reward)
    {
        var isMoney = IsMoney(reward.mSku);
        m_lab_RedAmount.Text = Amount(reward, 1);
        m_img_RewardFrame.Object.SetActive(!isMoney);
        if (!isMoney) m_img_RewardFrame.Sprite = Atlas.Picture($"ui/frames/head{Math.Max(SharkHomeConfig.HeadLevel(reward.mSku), 1)}");
        m_img_Reward.Show(PictureOf(reward));
    }

    protected static bool IsMoney(string sku) => sku is GameProgress.Coins or GameProgress.Gems;

    public static string Amount(HomeReward reward, int times) => (IsMoney(reward.mSku) ? "" : "x ") + Texts.Number(reward.mAmount * times);

    /// <summary>The better the tier, the larger the heap of coins.</summary>
    public static string PictureOf(HomeReward reward) => reward.mSku switch
    {
        GameProgress.Coins => $"ui/icons/coins{Math.Min(reward.mSelfLevel + 1, HighestHeap)}",
        GameProgress.Gems => $"ui/icons/gems{Math.Min(reward.mAmount, HighestHeap)}",
        _ => $"Textures/Heads/{RixSharkCameraManager.Instance.Catalogue[KindOf(reward.mSku)].SpriteName}",
    };

    static AllHeadNameCate KindOf(string sku) => SharkHomeConfig.HeadLevel(sku) > 0 ? AllHeadNameCate.nHead : Enum.Parse<AllHeadNameCate>(sku);

    /// <summary>Coins fly by themselves; a head hops to the camera.</summary>
    protected void Celebrate(CollectedReward reward)
    {
        King._Instance._SoundPlayer.PlaySoundEffectAtPos(SoundPlayer.SoundEffect.sfx_BuyCoins, Vector3.Zero);
        if (!IsMoney(reward.Sku)) Home.SendToCamera(m_img_Reward.Get<Image>()!);
    }
}
