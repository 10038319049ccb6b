namespace Brinefang;

/// <summary>Has the treasure chest open when the shark comes near.</summary>
public sealed class BossIntroRoot : Component
{
    /// <summary>Half the size of the box in which it notices the shark.</summary>
    public float maxDetectDistanceX = 30, maxDetectDistanceY = 30;
    public bool introCompleted;

    public bool IntroCompleted => introCompleted;

    protected override void OnUpdate()
    {
        var player = GameLogic.ms_player;
        if (App.paused || introCompleted || !player) return;
        var way = player.position - Transform.Position;
        if (MathF.Abs(way.X) < maxDetectDistanceX && MathF.Abs(way.Y) < maxDetectDistanceY) TreasureChest.m_Instance?.TryOpenChest();
    }

    /// <summary>Wired to the end of the intro.</summary>
    public void onIntroEnd() => Destroy(this);
}
