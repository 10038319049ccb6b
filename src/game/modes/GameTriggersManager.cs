/*
 * Accepts triggers and update calls, and does nothing with either.
 */
namespace Brinefang;

public partial class GameTriggersManager
{
    [Pending("nobody listens yet")] public static void BroadCast(string name, object? data) { }
    [Pending("nothing happens by itself yet")] public static void UpdateGameEvents() { }
}
