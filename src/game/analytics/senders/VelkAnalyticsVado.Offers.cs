/*
 * Reports how players meet offers, news, shark discounts, cross promotion, experiments and
 * interstitials. Each method turns one call into one SendEvent, mostly by copying its arguments
 * under the event's keys and adding progress or balances from shared state. Cross promotion
 * differs: it leaves out keys whose value is unknown, so its set of keys varies from call to call.
 */
namespace Brinefang;

/// <summary>Events of offers, news, discounts, tests, and of other games.</summary>
public sealed partial class VelkAnalyticsVado
{
    /// <summary>
    /// The zone is sent twice, as "zone" and as "Placement", so both must change together. offerSku
    /// travels as "RequestName" and iapProduct as "itemID". The discount is expected from 0 to 100
    /// but isn't clamped here.
    /// </summary>
    public override void ReportOfferAction(string offerSku, string zone, string action, string type, string iapProduct,
        int USDollarsStimation, int discount0to100, bool firstImpresion, string allRequestNames, string origin,
        int numOffersViewed, int maxOffers, int index, string popupId) => SendEvent("offer.onAction", new()
        {
            ["RequestName"] = offerSku,
            ["Action"] = action,
            ["itemID"] = iapProduct,
            ["DollarPrice"] = USDollarsStimation,
            ["percentageDiscounted"] = discount0to100,
            ["firstImpresion"] = firstImpresion,
            ["allRequestNames"] = allRequestNames,
            ["origin"] = origin,
            ["zone"] = zone,
            ["type"] = type,
            ["GameLoop"] = Counters.m_GameLoopCount,
            ["MaxSharkProgression"] = MaxSharkProgression,
            ["Placement"] = zone,
            ["offersViewed"] = numOffersViewed,
            ["maxOffersAvailable"] = maxOffers,
            ["offerIndex"] = index,
            ["popupSessionId"] = popupId,
        });

    public override void ReportOfferItemObtained(string offerSku, string itemId) =>
        SendEvent("offer.itemObtained", new() { ["RequestName"] = offerSku, ["Item"] = itemId });
    public override void ReportNewsPopupAction(string newsKey, string zone, string action) =>
        SendEvent("Gameplay.NewsPopUp", new() { ["NewsPopUpName"] = newsKey, ["Placement"] = zone, ["Action"] = action });

    /// <summary>Only what is known.</summary>
    public override void ReportGameCrossPromoAction(string name, string action, string? linkData, string? context, string? installing)
    {
        // These two keys are present in every event of this kind; the optional ones follow in a
        // fixed order.
        OrderedDictionary<string, object?> parameters = new() { ["nameOfPromo"] = name, ["event"] = action };
        // Only null counts as unknown; an empty string is still sent.
        if (linkData is not null) parameters["LinkData"] = linkData;
        if (context is not null) parameters["Context"] = context;
        // The text becomes a real bool: "true" and "False" both parse, whatever their case. For
        // null, "" or "yes" TryParse returns false without throwing, and the key is left out.
        if (bool.TryParse(installing, out var installs)) parameters["Installing"] = installs;
        SendEvent("CrossPromo.onAction", parameters);
    }

    /// <summary>
    /// Progress is sent twice, as text under "playerProgress" and as a number under
    /// "MaxSharkProgression": 7 leaves as "7" and 7. The placement is doubled too, as "Placement"
    /// and "zone".
    /// </summary>
    public override void ReportSharkDiscountPopup(string action, string shark,
        string currencyWithDiscount, int percentageDiscounted, int priceDiscounted, string placement) =>
        SendEvent("gameplay.SharkDiscountPopUp", new()
        {
            ["action"] = action,
            ["shark"] = shark,
            ["coinsBalance"] = Currency.coins,
            ["gemsBalance"] = Currency.gems,
            ["currencyWithDiscount"] = currencyWithDiscount,
            ["percentageDiscounted"] = percentageDiscounted,
            ["priceDiscounted"] = priceDiscounted,
            ["Placement"] = placement,
            ["playerProgress"] = $"{MaxSharkProgression}",
            ["MaxSharkProgression"] = MaxSharkProgression,
            ["zone"] = placement,
        });

    public override void ReportSharkDiscountRedirection(string shark, string placement) =>
        SendEvent("gameplay.SharkDiscountRedirection", new() { ["shark"] = shark, ["placement"] = placement, ["MaxSharkProgression"] = MaxSharkProgression });

    /// <summary>
    /// AlreadyStarted is derived as the opposite of JustStarted, so exactly one of the two is true.
    /// </summary>
    public override void ReportABTestExperiment(string experimentName, string experimentGroup, bool justStarted, string mainExperimentName) =>
        SendEvent("General.ABTest.Experiment", new()
        {
            ["ExperimentName"] = experimentName,
            ["ExperimentGroup"] = experimentGroup,
            ["JustStarted"] = justStarted,
            ["AlreadyStarted"] = !justStarted,
            ["MainExperimentName"] = mainExperimentName,
        });

    public override void ReportViewedInterstitial(string typeId, string contextId, string dismissResult) =>
        SendEvent("General.ViewedInterstitial", new() { ["TypeID"] = typeId, ["ContextID"] = contextId, ["DismissResult"] = dismissResult });
}
