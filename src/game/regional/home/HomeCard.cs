namespace Brinefang;

/// <summary>What radio and pub show of each of their rewards: what it is, how good it is, and whether it waits, in gold.</summary>
public abstract class HomeCard : Component
{
    public RichLabel m_lab_Title = null!, m_lab_RedAmount = null!, m_lab_Desc = null!;
    public HomeRewardPicture m_img_Reward = null!;

    /// <summary>As many as show tell the tier.</summary>
    public SceneObject[] m_parent_Stars = [];

    public SceneObject m_gold = null!, m_obj_BtnGetReward = null!;
    public SceneObject m_imgLock = null!, m_imgUnlock = null!;
    public Button m_lock = null!;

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
        m_lab_RedAmount.Text = HomeRewardPicture.Amount(reward, 1);
        m_img_Reward.Show(reward);
        for (var i = 0; i < m_parent_Stars.Length; i++) m_parent_Stars[i].SetActive(i <= reward.mSelfLevel);
        m_gold.SetActive(slot.mComplete);
        m_obj_BtnGetReward.SetActive(slot.mComplete);
        m_imgLock.SetActive(slot.mLock);
        m_imgUnlock.SetActive(!slot.mLock);
    }

    public SceneObject? Action => Array.Find(m_actions, static action => action.ActiveSelf);

    /// <summary>Keys go between the card's button and its lock, and stay at the card when the button gives way to another.</summary>
    protected void LeadKeys()
    {
        m_lock.Below = Action ? Action.Get<Button>() : null;
        if (m_lock.Below) m_lock.Below.Above = m_lock;
        var focus = Home.ButtonFocusForJoystick;
        if (focus && !focus.ActiveSelf && focus.IsBelow(Object) && Action) Home.ButtonSelectedForJoystick = Action;
    }

    /// <summary>Coins fly by themselves; a head hops to the camera.</summary>
    protected void Celebrate(CollectedReward reward)
    {
        King._Instance._SoundPlayer.PlaySoundEffectAtPos(SoundPlayer.SoundEffect.sfx_BuyCoins, Vector3.Zero);
        if (!HomeRewardPicture.IsMoney(reward.Sku)) Home.SendToCamera(m_img_Reward.m_head.m_picture);
    }
}
