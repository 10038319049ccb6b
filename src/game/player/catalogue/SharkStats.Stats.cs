namespace Brinefang;

public enum SecretSharkVisibility { invalid, invisible, siluette, shark }

public partial class SharkStats
{
    /// <summary>One shark of the catalogue: values of the smallest and the full-grown animal, prices, and its progress.</summary>
    public sealed class Stats
    {
        public SharkType sharkType;
        public string name = "", shortName = "", description = "", panelDescription = "";
        public string spriteName = "";
        public List<string> eatIconsName = [];

        // Evolution: two records linked with each other
        public bool isEvolution;
        public SharkType evolvedSharkType = SharkType.none, baseSharkType = SharkType.none;

        // Rules of the run compare with these
        public SharkType gameplayType, spawnPointType;

        // Metres
        public float sizeMetresMin = 1, sizeMetresMax = 1, actualModelSizeMetres = 1;

        // Baby sharks: size relative to the shark, depth at rest and in attack
        public float babyRelativeSize = 0.4f, m_babySharkHomeZ = -3, m_babySharkAttackZ = -0.5f;
        public SceneObject? PrimaryBabyPrefab;

        /// <summary>Where its babies swim in the menu: in lengths of the shark.</summary>
        public Vector3 m_babySharkPivot = new(-0.12f, -0.36f, -0.1f);
        public Vector3[] m_sharkSquadPivots = [new(0.3f, -0.33f, -0.15f), new(-0.52f, -0.25f, 0), new(-0.4f, 0.3f, 0.1f), new(0.36f, 0.34f, 0.1f)];

        // Health, and hunger a second: rises with the length of the run and with depth
        public float healthMin = 100, healthMax = 100;
        public float healthDrainRate, healthDrainAmpPerSecond, healthDrainRateGhoulRush;
        public float healthDrainDepthMin, healthDrainDepthMax = 1, healthDrainMultiplierMin = 1, healthDrainMultiplierMax = 1;

        public int priceInCoins, priceInGems;

        /// <summary>The best score from which a novelty shark can be bought.</summary>
        public int unlockSpecialSharkAtScore;

        // From the first to the last upgrade level
        public float speedMin, speedMax, bitePowerMin, bitePowerMax;
        public float boostTimeMin = 1, boostTimeMax = 1;   // seconds of boost
        public int[] costPerLevel = new int[defaultNumPowerUpLevels];

        // Against invaders
        public float invaderDamageMin, invaderDamageMax;

        /// <summary>How many basic sharks above this one a destroyer may come from; 0: up to the last.</summary>
        public int m_destroyerSharkRange = 2;

        // Growth that each size level takes; the last one ends at 1 in any case
        public float[] growthPerLevel = new float[defaultNumLevelUps];
        public float growthMultiplier = 1;

        public int goldRushPointsBarrier = 10000, goldRushPointsMultiplier = 2;
        public float goldRushDuration = 15, goldRushSpeedMultiplier = 1.25f;
        public bool m_eatMines, m_eatUltramines;

        // State
        [NotAuthored] public int maxNumLevels = defaultNumLevelUps;
        [NotAuthored] public float[] levelBands = [];
        [NotAuthored] public SharkProgress m_progress = new();
        [NotAuthored] public bool ShowEvolved = true, ShowEvolveNotification = true;
        [NotAuthored] public SecretSharkVisibility m_lastVisibility = SecretSharkVisibility.shark;

        public SharkProgress progress => m_progress;

        /// <summary>The player switched this base shark to its evolved form.</summary>
        public bool IsEvolved { get; set; }
        public int PriceInCoins => priceInCoins;
        public int PriceInGems => priceInGems;
        public int UnlockSpecialSharkAtScore => unlockSpecialSharkAtScore;

        public string LocalisedName => Localization.Get(name);
        public string LocalisedShortName => Localization.Get(shortName);
        public string LocalisedDescription => Localization.Get(description);
        public string LocalisedPanelDescription => Localization.Get(panelDescription);

        /// <summary>From a fraction: 0.2 is 20 percent off.</summary>
        public static string FormatDiscount(float fraction) => Localization.Format(DiscountText, (fraction * 100).ToString("F0"));
        public static string FormatDiscountToDown(float fraction) => Localization.Format(DiscountText, (int)(fraction * 100));
        const string DiscountText = "FE_SHOP_ITEM_PROMO_DISCOUNT";

        /// <summary>Metres at the present growth.</summary>
        public float size => Maths.Lerp(sizeMetresMin, sizeMetresMax, m_progress.growth);

        public SceneObject? modelPrefab
        {
            get
            {
                var path = "Prefabs/Sharks/PF_PlayerShark" + sharkType;
                var template = Content.Load<SceneObject>(path);
                if (!template) VelkLogger.LogError("Got a null shark prefab for: " + path);
                return template;
            }
        }

        public bool isSecretShark => IsBasicShark(sharkType) && sharkType >= King._Instance._SharkStats.m_firstSecretShark;

        /// <summary>A good enough score opens a novelty shark.</summary>
        public bool IsBuyLocked() => m_progress.buyLocked && !(IsNoveltyShark(sharkType) &&
            King._Instance._GameStats.GetStat(GameStats.StatsType.highestScore) >= unlockSpecialSharkAtScore);

        internal void RebuildBands()
        {
            levelBands = new float[maxNumLevels];
            SharkLevels.GetTotal(maxNumLevels, growthPerLevel, ref levelBands);
        }
    }
}
