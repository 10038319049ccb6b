using System.Globalization;
using static Brinefang.CameraHeadProperty;

namespace Brinefang;

/// <summary>The head that is the player's face, and the one that helps in each run.</summary>
public sealed class HeadChoices(HeadCatalogue catalogue, HeadBag bag)
{
    /// <summary>What each property changes in a run, in percent or seconds.</summary>
    static readonly IReadOnlyDictionary<CameraHeadProperty, (string Name, float Factor, Action<Accessory.GameplayEffects, int> Set)> Meanings =
        new Dictionary<CameraHeadProperty, (string, float, Action<Accessory.GameplayEffects, int>)>
        {
            [speed] = ("RIX_HOME_PHOTO_TIP21", 100, static (effects, value) => effects.m_boostSpeedBonus = value),
            [bold] = ("RIX_HOME_PHOTO_TIP22", -100, static (effects, value) => effects.m_healthDrain = value),
            [score] = ("RIX_HOME_PHOTO_TIP23", 100, static (effects, value) => effects.m_pointsMultiplier = value),
            [reward] = ("RIX_HOME_PHOTO_TIP24", 100, static (effects, value) => effects.m_survivalBonus = value),
            [energy] = ("RIX_HOME_PHOTO_TIP25", 100, static (effects, value) => effects.m_boostBonus = value),
            [coin] = ("RIX_HOME_PHOTO_TIP26", 100, static (effects, value) => effects.m_gold = value),
            [super] = ("RIX_HOME_PHOTO_TIP27", 1, static (effects, value) => effects.m_goldRushDuration = value),
            [food] = ("RIX_HOME_PHOTO_TIP28", 100, static (effects, value) => effects.m_food = value),
            [gravity] = ("RIX_HOME_PHOTO_TIP29", -100, static (effects, value) => effects.m_gravityScale = value),
            [regain] = ("RIX_HOME_PHOTO_TIP30", 100, static (effects, value) => effects.m_spawnerResetCoolDownModifier = value),
        };

    static RixPlayerVO? Player => RixPVPManager.Instance.playerVo;

    /// <summary>The kind whose bonus counts; `nHead` for none.</summary>
    public AllHeadNameCate playerChoosePropertyIndex { get; set; }

    /// <summary>The face. The regional server keeps it.</summary>
    public CameraHeadConfig Face => Player?.Face ?? catalogue.OfNumber(0);

    /// <summary>What the chosen head adds at the highest level that it has reached.</summary>
    public IReadOnlyList<(CameraHeadProperty Property, float Value)> Bonus => BonusOf(playerChoosePropertyIndex);

    public IReadOnlyList<(CameraHeadProperty Property, float Value)> BonusOf(AllHeadNameCate kind) =>
        catalogue[kind].m_properties.ElementAtOrDefault(bag.RecordOf(kind) - 1) ?? [];

    /// <summary>Whole numbers, as things to wear have them.</summary>
    public void AddTo(Accessory.GameplayEffects effects)
    {
        foreach (var (property, value) in Bonus) Meanings[property].Set(effects, (int)(value * Meanings[property].Factor));
    }

    /// <summary>One line for each property, or one text for all; says so where there is none.</summary>
    public static string GetHeadPropertyDesc(IReadOnlyList<(CameraHeadProperty Property, float Value)> properties, bool needColor, bool neednewline) =>
        properties.Count == 0
            ? Localization.Get("RIX_HOME_PHOTO_TIP06")
            : string.Join(neednewline ? "\n" : " ", properties.Select(one => Localization.Format(needColor ? "RIX_HOME_PHOTO_TIP05" : "RIX_HOME_PHOTO_TIP18",
                Localization.Get(Meanings[one.Property].Name), Amount(one.Property, one.Value))));

    static string Amount(CameraHeadProperty property, float value)
    {
        var number = (property == super ? value : value * 100).ToString("G7", CultureInfo.InvariantCulture);
        return (property == gravity ? "-" : "+") + number + Localization.Get(property == super ? "RIX_HOME_PHOTO_TIP32" : "RIX_HOME_PHOTO_TIP31");
    }
}
