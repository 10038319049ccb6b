namespace Brinefang;

/// <summary>Has the treasure chest open when the shark comes near.</summary>
public sealed partial class BossIntroRoot : Component
{
    public bool IntroCompleted { get; }

    public void onIntroEnd() => Destroy(this);
}
