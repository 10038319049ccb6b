namespace Brinefang;

/// <summary>The pictures that many screens share.</summary>
public class Atlas : Component
{
    public Sprite m_spriteGem = null!, m_spriteCoin = null!;

    /// <summary>From the smallest to the largest reward.</summary>
    public Sprite[] m_chestsGems = [], m_chestsCoins = [];

    /// <summary>In the order of <see cref="Category"/>.</summary>
    public Sprite[] m_bookmarkCategory = [];

    /// <summary>The normal one and that of the fast pass.</summary>
    public Sprite[] m_battlePassTicket = [];
    public Sprite m_TidewellRecycle = null!;

    static readonly string[] PicturesOfPopups = ["ui/frames", "ui/icons", "Textures/Museum", "Textures/MissionsIcons"];
    static readonly PerSession<HashSet<string>> missing = new(static () => []);   // one line for each is enough
    static readonly int[] CoinsOfChests = [2000, 6000, 13000, 30000, 90000, 120000], GemsOfChests = [20, 60, 130, 300, 900, 2000];

    /// <summary>The template itself, which is never put into a scene.</summary>
    public static Atlas Instance => Content.Load<Atlas>("GUIPrefabs/Atlas")!;

    /// <summary>Shows nothing.</summary>
    public static Sprite Nothing => Content.Load<Sprite>("ui/frames/none")!;

    /// <summary>A missing one costs an error line and leaves its place empty.</summary>
    public static Sprite Picture(string path)
    {
        if (Content.Load<Sprite>(path) is { } picture) return picture;
        if (missing.Value.Add(path)) VelkLogger.LogError($"There is no picture {path}");
        return Nothing;
    }

    public static Sprite GetCurrencySprite(bool isGem) => isGem ? Instance.m_spriteGem : Instance.m_spriteCoin;
    public static Sprite? GetChestOfCoins(int index) => At(Instance.m_chestsCoins, index);
    public static Sprite? GetChestOfGems(int index) => At(Instance.m_chestsGems, index);

    public static Sprite? GetChestOfCoins(string name) => Array.Find(Instance.m_chestsCoins, chest => chest.Name == name);
    public static Sprite? GetChestOfGems(string name) => Array.Find(Instance.m_chestsGems, chest => chest.Name == name);

    /// <summary>Looks among the gems first; -1 when no chest has this name.</summary>
    public static int GetCurrencyIconIndexBySpriteName(string name)
    {
        var gems = Array.FindIndex(Instance.m_chestsGems, chest => chest.Name == name);
        return gems >= 0 ? gems : Array.FindIndex(Instance.m_chestsCoins, chest => chest.Name == name);
    }

    /// <summary>The chest whose amount is nearest; of two equally near ones the larger.</summary>
    public static Sprite? GetCurrencyIconByAmount(int amount, CurrencyManager.ECurrencyType type)
    {
        var isGem = type == CurrencyManager.ECurrencyType.Gems;
        var index = ChestFor(amount, isGem ? GemsOfChests : CoinsOfChests);
        return isGem ? GetChestOfGems(index) : GetChestOfCoins(index);
    }

    /// <summary>Before a screen shows them all at once.</summary>
    public static void PaintChests()
    {
        foreach (var chest in Instance.m_chestsCoins.Concat(Instance.m_chestsGems)) chest.Texture?.PaintAhead();
    }

    /// <summary>What the popups of the main menu show, so that they open at once.</summary>
    public static Task PaintAhead() => Content.PaintAhead(PicturesOfPopups.SelectMany(Content.List));

    static int ChestFor(int amount, int[] amounts)
    {
        var above = Array.FindIndex(amounts, one => one >= amount);
        if (above < 0) return amounts.Length - 1;
        return above > 0 && amount - amounts[above - 1] < amounts[above] - amount ? above - 1 : above;
    }

    public static Sprite? GetBookmarkCategoryIcon(Category cat) => At(Instance.m_bookmarkCategory, (int)cat);
    public static Sprite GetBattlePassTicket(bool fastPass) => Instance.m_battlePassTicket[fastPass ? 1 : 0];
    public static Sprite GetTidewellRecycle() => Instance.m_TidewellRecycle;
    public static Sprite? GetSharkDiscount(SharkType sharkType) => Content.Load<Sprite>($"Textures/SharkIcons/SharkDiscount/SD_shark_{sharkType}");
    public static Sprite GetSharkMuseum(SharkType sharkType) => GetSharkMuseum(King._Instance._SharkStats.GetStats(sharkType).spriteName);
    public static Sprite GetSharkMuseum(string spriteName) => Picture($"Textures/Museum/{spriteName}");
    public static Sprite GetSharkIcon(SharkType sharkType) => Picture($"Textures/SharkIcons/IC_ingame_shark_{sharkType}");
    public static Sprite? GetShopItem(string shopItemName) => King._Instance._ShopManager.GetItemFromName(shopItemName) is { } item ? GetShopItem(item) : null;
    public static Sprite GetShopItem(ShopManager.ShopItem shopItem) => Picture(shopItem.IconResourcePath);
    public static ContentRequest<Sprite> GetShopItemAsync(ShopManager.ShopItem shopItem) => Content.Request<Sprite>(shopItem.IconResourcePath);
    public static Sprite GetSuperSharkAvatar(int index) => Picture($"Textures/SharkInvadersAvatars/GR_SI-Avatar{Math.Clamp(index, 0, 11)}");

    /// <summary>How any reward is shown: its picture, and its name or amount.</summary>
    public static (Sprite? Picture, string Text) Reward(string sku, int amount)
    {
        if (sku == GameProgress.Coins) return (GetCurrencyIconByAmount(amount, CurrencyManager.ECurrencyType.Coins), Texts.Number(amount));
        if (sku == GameProgress.Gems) return (GetCurrencyIconByAmount(amount, CurrencyManager.ECurrencyType.Gems), Texts.Number(amount));
        if (GameProgress.SharkNamed(sku) is var shark and not SharkType.none)
            return (GetSharkMuseum(shark), King._Instance._SharkStats.GetStats(shark).LocalisedShortName);
        if (SharkHomeConfig.HeadLevel(sku) > 0) return (Picture("Textures/Heads/head0_nHead"), Localization.Format("RIX_HOME_PHOTO_TIP09", amount));
        if (King._Instance._ShopManager.GetItemFromName(sku) is { } item) return (GetShopItem(item), item.LocalisedName);
        VelkLogger.LogError($"Item with sku {sku} not found");
        return (Nothing, "");
    }

    static Sprite? At(Sprite[] sprites, int index) => sprites.Length > 0 ? sprites[Math.Clamp(index, 0, sprites.Length - 1)] : null;
}
