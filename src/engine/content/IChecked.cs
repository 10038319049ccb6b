namespace Keel;

/// <summary>
/// A component or record that knows what its authored values have to be like. It is asked once its own fields are read;
/// those of others may still be missing then.
/// </summary>
public interface IChecked
{
    /// <summary>One sentence for each mistake; file and line are added.</summary>
    IEnumerable<string> Mistakes();
}
