/*
 * Works out which store the game came from and which features are switched off there. The partner
 * manager's channel id becomes a ChannelType, Of turns that into the store's own list, and
 * features joins this list with the partner settings into one set. Callers ask isActive, which
 * only looks into that set.
 */
using static Brinefang.ChannelFeature;
using static Brinefang.ChannelType;

namespace Brinefang;

/// <summary>The store that the game came from.</summary>
public enum ChannelType
{
    /// <summary>
    /// An id that the switch below doesn't list becomes other, not invalid.
    /// </summary>
    invalid, m4399, uc, vivo, yingyongbao, official, taptap, meizu, huawei, huaweiTV, kupai, huluxia, wandoujia, m360, xiaomi, oppo, iOS, other,
}

/// <summary>What a store can have switched off; the second one is the duty to give a real name.</summary>
public enum ChannelFeature { noTelCS, noForceAutonym, noGuest, noPayCallback, noCS, noParentsCare, noAd }

public static class StoreChannel
{
    /// <summary>The same until the program ends.</summary>
    public static ChannelType type => found.Value;

    static readonly PerSession<ChannelType> found = new(static () => IAPCNManager.Instance.getChannelID() switch
    {
        "3113750031137500" => m4399,
        "3111460031114600" => uc,
        "3113540031135400" => vivo,
        "3111430031114300" => yingyongbao,
        "3111700031117000" => official,
        "3111420031114200" => taptap,
        "3111400031114000" => meizu,
        "3113860031138600" => huawei,
        "3113790131137901" => huaweiTV,
        "3111740031117400" => kupai,
        "3111560031115600" => huluxia,
        "3111450031114500" => wandoujia,
        "3111750031117500" => m360,
        "1079126415749935" => xiaomi,
        "3111630031116300" => oppo,
        _ => other,
    });
}

/// <summary>What the store wants to be switched off.</summary>
public static class ChannelFeatureManager
{
    /// <summary>
    /// The filter touches the store's list alone: with a guest partner, xiaomi's three entries
    /// shrink to noAd and noTelCS, yet a noGuest from PartnerSettings still counts. Without another
    /// partner noGuest stays.
    /// </summary>
    static readonly PerSession<HashSet<ChannelFeature>> features = new(static () =>
    [
        .. Of(StoreChannel.type).Where(static feature => feature != noGuest || DesktopPartner.Other?.Name != PartnerAccount.Guest),
        .. PartnerSettings.Instance.SwitchedOff,
    ]);

    /// <summary>
    /// True means that the feature is switched off, not that it is available.
    /// </summary>
    public static bool isActive(ChannelFeature feature) => features.Value.Contains(feature);

    /// <summary>
    /// The bare list, before the guest exception; invalid and other get an empty one.
    /// </summary>
    public static IReadOnlyList<ChannelFeature> Of(ChannelType channel) => channel switch
    {
        m4399 or official or taptap or meizu or huaweiTV or kupai or huluxia => [noAd, noGuest],
        uc or wandoujia => [noTelCS, noCS, noParentsCare, noGuest],
        vivo or yingyongbao or m360 => [noPayCallback, noGuest],
        huawei or iOS => [noForceAutonym, noGuest],
        xiaomi => [noAd, noTelCS, noGuest],
        oppo => [noForceAutonym, noGuest, noParentsCare],
        _ => [],
    };
}
