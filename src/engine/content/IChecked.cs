namespace Keel;

/// <summary>
/// A component or record that knows what its authored values have to be like. A component is asked when its whole tree
/// has been read, a record at once.
/// </summary>
public interface IChecked
{
    /// <summary>One sentence for each mistake; file and line are added.</summary>
    IEnumerable<string> Mistakes();
}
