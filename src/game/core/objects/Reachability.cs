/*
 * Tells whether the device is online. `internetReachability` keeps its last answer with the time
 * of reading and asks `Device` again once that is more than five seconds old, while
 * `InternetReachable` asks on each call.
 */
namespace Brinefang;

public enum Reachability { None, CarrierData, LocalNetwork }

public static partial class MyUtils
{
    const float KeepReachability = 5;   // seconds

    static readonly PerSession<(Reachability State, float ReadAt)?> lastReachability = new();

    /// <summary>The way to the network; asked of the device only every few seconds.</summary>
    public static Reachability internetReachability
    {
        get
        {
            if (lastReachability.Value is { } last && Clock.RealTime - last.ReadAt <= KeepReachability) return last.State;
            // The device answers only yes or no, so `CarrierData` never comes from here.
            var state = Device.Reachable ? Reachability.LocalNetwork : Reachability.None;
            lastReachability.Value = (state, Clock.RealTime);
            return state;
        }
    }
}

public static partial class VelkUtilities
{
    public static bool InternetReachable(bool logResult = false) => Device.Reachable;
}
