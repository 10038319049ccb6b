namespace Brinefang;

public enum ItemType
{
    eInvalid = 0, Antidote = 1, OneOffPurchase = 5, Accessory = 6, BabyShark = 7, FlakJacket = 8, SecondaryBabyShark = 9, Switchable = 11,
    Skin = 12, Consumable = 13, ItemsSet = 14,
}

public partial class ShopManager
{
    /// <summary>Something for sale. Prices and flags change with the configuration, and whoever holds it sees that.</summary>
    public class ShopItem : IComparable<ShopItem>
    {
        /// <summary>The higher, the further in front.</summary>
        public enum LockState { lockedVisible, lockedInvisible, unlocked }

        const int MostOfOneKind = 10;
        const string Grey = "808080";

        /// <summary>Its name for code, saves and rewards; the same in any letter case.</summary>
        public string id = "";
        public ItemType itemtype;

        /// <summary>Left out, the template tells where it sits.</summary>
        public Accessory.AttachType attachType = Accessory.AttachType.unassigned;
        public Category m_category = Category.Unassigned;

        /// <summary>It costs one of them; the other is 0.</summary>
        public int priceInCoins, priceInGems;

        /// <summary>The only shark that can use it, and the same when that one has evolved.</summary>
        public SharkType sharkExclusivityID = SharkType.none, sharkEvolvedExclusiveID = SharkType.none;
        public List<SharkType> dontUseWithSharks = [];

        // What comes first
        public string lockedUntilPurchasedItem = "";
        public SharkType minSharkToUnlock = SharkType.none;
        public bool visibleWhileLockedByShark, visibleWhileLockedByItem = true;

        /// <summary>A gift for so many missions; 0 for none.</summary>
        public int freeAfterCompletedMissions;
        public PlatformUtils.DeviceType minDeviceType;

        /// <summary>The first can't be bought any more, the second is not even used by those who have it.</summary>
        public bool removeFromSale, removeFromInventory;
        public bool liveEventOnly, isCollectablesReward, markAsNew;

        /// <summary>The next and the previous step of an upgrade.</summary>
        public string m_updateTo = "", m_updateFrom = "";
        public bool m_isEditableSkin;

        /// <summary>Six hex digits.</summary>
        public string m_skinColor1 = Grey, m_skinColor2 = Grey, m_skinColor3 = Grey;
        public bool Recommended;

        /// <summary>A fraction of the price.</summary>
        public float m_fakeDiscount;

        // Texts have keys made of the id; these take their place
        public string m_nameLocalisationKey = "", m_descriptionLocalisationKey = "", m_forceDescriptionLocalisationKey = "";
        public string m_unlockItemDescriptionLocalizationKey = "";

        /// <summary>The place in the catalogue as it was built.</summary>
        [NotAuthored] public int ShopOrderIndex;

        static InventoryManager Owned => King._Instance._InventoryManager;
        static SharkStats Sharks => King._Instance._SharkStats;

        public int MaxCarryable => itemtype is ItemType.Antidote or ItemType.FlakJacket or ItemType.Consumable ? MostOfOneKind : 1;
        public bool IsLockable => minSharkToUnlock != SharkType.none || lockedUntilPurchasedItem != "" || liveEventOnly;

        /// <summary>Owned ones are on or off, for all sharks.</summary>
        public bool IsSwitchable => itemtype is ItemType.BabyShark or ItemType.Switchable;

        /// <summary>Each shark wears its own.</summary>
        public bool IsEquipable => itemtype is ItemType.Accessory or ItemType.SecondaryBabyShark or ItemType.Skin && !removeFromInventory;
        public bool IsCrossPromoItem => GameCrossPromoManager.IsGivenShopItemUsedForCrossPromo(id);

        string TextKey => "SHOP_ITEM_" + id.ToUpperInvariant().Replace(' ', '_');
        public string NameLocalisationKey => Chosen(m_nameLocalisationKey, TextKey);
        public string DescriptionLocalisationKey => Chosen(m_forceDescriptionLocalisationKey, Chosen(m_descriptionLocalisationKey, TextKey + "_DESC"));
        public string UnlockItemDescriptionLocalisationKey => Chosen(m_unlockItemDescriptionLocalizationKey, TextKey + "_DESC_LOCKED");
        public string LocalisedName => Localization.Get(NameLocalisationKey);
        public string LocalisedDescription => Localization.Get(DescriptionLocalisationKey);
        public string LocalisedUnlockDescription => Localization.Get(UnlockItemDescriptionLocalisationKey);

        static string Chosen(string authored, string otherwise) => authored != "" ? authored : otherwise;

        public float FakeDiscount => Math.Clamp(m_fakeDiscount, 0, 1);

        /// <summary>What it really costs, in the currency that it has a price in.</summary>
        public int DiscountedPrice => (int)Math.Round((1 - (double)m_fakeDiscount) * (priceInCoins + priceInGems), MidpointRounding.ToEven);
        public bool IsSoldForGems => priceInGems > 0;

        public string IconResourcePath => "Textures/ShopIcons/" + id;

        /// <summary>Null for what nobody sees on a shark.</summary>
        public string? PrefabResourcePath =>
            itemtype is ItemType.eInvalid or ItemType.OneOffPurchase or ItemType.ItemsSet ? null : "Prefabs/Accessories/PF_" + id.Replace(" ", "");

        public Color SkinColor1 { get => Colour(m_skinColor1); set => m_skinColor1 = Digits(value); }
        public Color SkinColor2 { get => Colour(m_skinColor2); set => m_skinColor2 = Digits(value); }
        public Color SkinColor3 { get => Colour(m_skinColor3); set => m_skinColor3 = Digits(value); }

        static Color Colour(string digits) => Color.TryParse("#" + digits, out var colour) ? colour : Color.Parse("#" + Grey);
        static string Digits(Color colour)
        {
            Span<byte> pixel = stackalloc byte[4];
            colour.WriteTo(pixel);
            return Convert.ToHexString(pixel[..3]);
        }

        /// <summary>On the chosen shark.</summary>
        public bool IsEquipped() => Owned is { } owned && owned.IsEquipped(id);
        public bool IsPurchased() => Owned is { } owned && owned.HasBoughtItem(id);
        public bool IsMaxPurchased() => Owned is { } owned && owned.GetItemQuantity(id) == MaxCarryable;

        /// <summary>A prize of the live event that runs now.</summary>
        public bool IsEventPrize() => liveEventOnly && LiveEventsManager.Instance.CurrentLiveEvent is
        { Active: true, MeetsMinimumBundleVersionRequirement: true, MeetsMinimumDeviceTypeRequirement: true } now && now.IsEventPrize(id);

        /// <summary>For the chosen shark.</summary>
        public LockState IsLocked() => IsLocked(Sharks.currentShark);

        public LockState IsLocked(SharkType shark)
        {
            if (LockedBySharkIdExclusivity(shark) is var exclusive and not LockState.unlocked) return exclusive;
            if (!IsLockable || IsPurchased()) return LockState.unlocked;
            return LockedByOtherItem() is var first and not LockState.unlocked ? first : LockedBySharkLevel();
        }

        LockState LockedBySharkIdExclusivity(SharkType shark)
        {
            var wanted = sharkExclusivityID;
            if (SharkStats.IsEvolvedShark(shark) && sharkEvolvedExclusiveID != SharkType.none) wanted = sharkEvolvedExclusiveID;
            if (wanted == SharkType.none || wanted == shark) return LockState.unlocked;
            return Locked(visibleWhileLockedByShark && shark < wanted);
        }

        public LockState LockedByOtherItem() =>
            lockedUntilPurchasedItem == "" || Owned.GetItemQuantity(lockedUntilPurchasedItem) != 0 ? LockState.unlocked : Locked(visibleWhileLockedByItem);

        public LockState LockedBySharkLevel() =>
            minSharkToUnlock == SharkType.none || Sharks.Unlocks.GetHighestOwnedShark() >= minSharkToUnlock
                ? LockState.unlocked : Locked(visibleWhileLockedByShark);

        static LockState Locked(bool visible) => visible ? LockState.lockedVisible : LockState.lockedInvisible;

        public int CompareTo(ShopItem? other) => other is null ? 1 : ShopOrderIndex.CompareTo(other.ShopOrderIndex);
        public override string ToString() => id;
    }
}
