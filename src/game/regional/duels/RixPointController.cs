using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>The points that duels bring. The server keeps them: the game only shows what an answer says.</summary>
public class RixPointController
{
    const double Unknown = -1;

    bool isRequesting;

    public double pointAmount { get; private set; } = Unknown;
    public bool hasPoint => pointAmount != Unknown;

    public event Action? Changed;

    public void requestPoint(Action<bool>? callback)
    {
        if (isRequesting)
        {
            callback?.Invoke(false);
            return;
        }
        isRequesting = true;
        DuelServer.Points(data =>
        {
            isRequesting = false;   // first: the caller may ask again
            var isKnown = data is not null && parsePoint(data, "pvppoint");
            callback?.Invoke(isKnown);
        });
    }

    /// <summary>Takes the balance out of an answer; false when it has none.</summary>
    public bool parsePoint(Record data, string k)
    {
        var value = data.GetValueOrDefault(k) switch { long whole => whole, double number => number, _ => Unknown };
        if (value < 0) return false;
        if (value == pointAmount) return true;
        if (value < pointAmount) SummerCelebrationUIManager.Instance.reportedData(ReportedSummerCelebrationType.ExpendMatchScore, (int)(pointAmount - value));
        pointAmount = value;
        RixManager.Instance.points = (int)value;
        Changed?.Invoke();
        return true;
    }
}

/// <summary>Shows the balance of points.</summary>
public sealed class RixPointAmount : Component
{
    public RixQuantities pointAmount = null!;

    static RixPointController Points => RixManager.Instance.pointController;

    protected override void OnCreate() => Points.Changed += Count;
    protected override void OnDestroy() => Points.Changed -= Count;

    protected override void OnStart()
    {
        if (!Points.hasPoint) Points.requestPoint(null);
        pointAmount.setQuantities((int)Math.Max(Points.pointAmount, 0), step: false);
    }

    void Count() => pointAmount.setQuantities((int)Math.Max(Points.pointAmount, 0), step: true);
}
