namespace Brinefang;

/// <summary>Pictures of the regional screens; coins and gems grow with their amount.</summary>
public class RixSprite : RixMonoSingleton<RixSprite>
{
    static readonly int[] MostCoins = [6000, 13000, 30000, 90000, 200000], MostGems = [60, 130, 300, 900, 2000];

    public Sprite? point, apple, sharkLevelUp;

    /// <summary>Six each, from the smallest on.</summary>
    public Sprite[] gems = [], coins = [];

    public Sprite coin(int amount) => coins[Step(amount, MostCoins)];
    public Sprite gem(int amount) => gems[Step(amount, MostGems)];

    /// <summary>Each bound belongs to the smaller picture.</summary>
    internal static int Step(int amount, bool isGem) => Step(amount, isGem ? MostGems : MostCoins);

    static int Step(int amount, int[] most)
    {
        var index = Array.FindIndex(most, one => amount <= one);
        return index < 0 ? most.Length : index;
    }

    public static Sprite? liveEventTitleBG(string key) => Content.Load<Sprite>("Textures/" + key);
    public static Sprite? liveEventIcon(string key) => FeedContent.Load<Sprite>("liveEventIcon", key, "default");
}
