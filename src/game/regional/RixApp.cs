namespace Brinefang;

/// <summary>What content gives the regional edition.</summary>
public sealed class RixApp : RixMonoSingleton<RixApp>
{
    public IAPRechargeRewards_CN rixIAPRechargeReward = null!;

    /// <summary>The stars that eaten people turn into.</summary>
    public SceneObject rixStarCandy = null!;
}
