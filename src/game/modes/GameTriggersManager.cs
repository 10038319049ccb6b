namespace Brinefang;

public partial class GameTriggersManager
{
    [Pending("nobody listens yet")] public static void BroadCast(string name, object? data) { }
}
