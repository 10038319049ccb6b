namespace Brinefang;

/// <summary>The bonus of a first purchase.</summary>
[Pending("nobody sets its mark, so it is never offered")]
public class FirstchargeUIManager : RixMonoSingleton<FirstchargeUIManager>
{
    /// <summary>The player has just come back from a run.</summary>
    [NotAuthored] public bool isInGameOut;

    /// <summary>The preference that holds "OK" once the offer is done.</summary>
    public string elevenFirstchargeState => "elevenFirstchargeState_11";
}
