using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>The points that duels bring; the server keeps them.</summary>
[Pending("there are no points")]
public class RixPointController
{
    public double pointAmount => 0;

    /// <summary>Takes the balance out of an answer; false when it has none.</summary>
    public bool parsePoint(Record data, string k) => false;
}
