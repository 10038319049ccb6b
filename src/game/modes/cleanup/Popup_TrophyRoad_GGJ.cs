using Reward = Brinefang.LiveEventCollectablesManager.LiveEventCollectables.Reward;

namespace Brinefang;

/// <summary>What a clean-up with steps would bring, each with a few words that take turns. Nothing in this edition opens it.</summary>
public sealed class Popup_TrophyRoad_GGJ : UIPopup
{
    const float SecondsForTip = 10;

    public TrophyRewardView[] m_rewards = [];
    public SceneObject[] m_tips = [];
    public Button m_collect = null!;

    int tip;
    float left = SecondsForTip;

    public void Setup(IReadOnlyList<Reward> rewards, int rewardsToGive)
    {
        for (var i = 0; i < m_rewards.Length; i++) m_rewards[i].Setup(rewards[i], i + 1, i < rewardsToGive);
        ShowClosePopupButton = rewardsToGive == 0;
        m_collect.Interactable = rewardsToGive > 0;
        ShowTip();
    }

    void ShowTip()
    {
        for (var i = 0; i < m_tips.Length; i++) m_tips[i].SetActive(i == tip);
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if ((left -= Clock.RealDelta) > 0) return;
        (left, tip) = (SecondsForTip, (tip + 1) % m_tips.Length);
        ShowTip();
    }
}
