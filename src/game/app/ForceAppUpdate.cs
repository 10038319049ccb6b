/*
 * Answers that no app update is required; showing the message does nothing.
 */
namespace Brinefang;

[Pending("no update is ever required")]
public partial class ForceAppUpdate
{
    public static bool IsAppUpdateRequired() => false;
    public static void ShowAppUpdateMessage() { }
}
