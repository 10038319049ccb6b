using Velk.Server;

namespace Brinefang;

/// <summary>Has names checked by the regional partner.</summary>
[Pending("every name passes")]
public class SensitiveTextChecker
{
    /// <summary>Without an error the name is fine.</summary>
    public void check(string text, Action<Error?> callback) => MainThread.Post(() => callback(null));
}
