namespace Brinefang;

/// <summary>Sends lines of the log to the regional server.</summary>
[Pending("nothing is sent")]
public static class PostTool
{
    /// <summary>With `isConfirm`, the answer decides whether the log may be sent at all.</summary>
    public static void SendPost(string json, bool isConfirm) { }
}
