/*
 * Passes events and purchases to the attribution service, which is a writer to the event diary
 * unless another is set. Init has to succeed first: until then both log methods send nothing and
 * answer false. The service is shared for the session, while each manager remembers its own Init.
 */
using System.Globalization;

namespace Brinefang;

/// <summary>A service that wants to know which advertisement has brought a player.</summary>
public interface IAttribution
{
    void SetCustomerUserId(string userID);
    void SendEvent(string name, IReadOnlyDictionary<string, string> parameters);
    void SetCurrencyCode(string code);
}

/// <summary>Stands in for it: the diary gets a line for each event.</summary>
public sealed class AttributionDiary : IAttribution
{
    public void SetCustomerUserId(string userID) { }
    public void SetCurrencyCode(string code) { }
    public void SendEvent(string name, IReadOnlyDictionary<string, string> parameters) =>
        EventDiary.Write($"attribution {name}", new(parameters.Select(static one => KeyValuePair.Create(one.Key, (object?)one.Value))));
}

/// <summary>Speaks to the service. Each answer tells whether the event is on its way.</summary>
public class AppsFlyerManager
{
    static readonly PerSession<IAttribution> service = new(static () => new AttributionDiary());
    static readonly IReadOnlyDictionary<string, string> Nothing = new Dictionary<string, string>();

    public static IAttribution Service { get => service.Value; set => service.Value = value; }

    bool initDone;

    public bool Init(string userID)
    {
        // Once done, a further call needs no connection and doesn't hand over the ID again.
        if (initDone) return true;
        if (!Device.Reachable) return false;
        Service.SetCustomerUserId(userID);
        return initDone = true;
    }

    public bool LogAppEvent(string eventName, IReadOnlyDictionary<string, string>? eventParams)
    {
        // Nothing is queued here: after false the caller has to try again.
        if (!initDone || !Device.Reachable) return false;
        Service.SendEvent(eventName, eventParams ?? Nothing);
        return true;
    }

    public bool LogInAppPurchase(string currencyCode, float revenue, bool firstPurchase)
    {
        if (!initDone) return false;
        Service.SetCurrencyCode(currencyCode);
        // A first purchase gives two events, this one and then the ordinary af_purchase.
        if (firstPurchase) Service.SendEvent("af_first_purchase", Nothing);
        // The invariant culture writes 4.99 with a dot, whatever the language of the device.
        Service.SendEvent("af_purchase",
            new Dictionary<string, string> { ["af_revenue"] = revenue.ToString(CultureInfo.InvariantCulture), ["af_currency"] = currencyCode });
        return true;
    }
}
