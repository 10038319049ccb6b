/*
 * Does nothing when called, though DuelServer takes the UserID from its Instance.
 */
namespace Brinefang;

[Pending("nobody can be challenged")]
public class RixPVPManager : RixMonoSingleton<RixPVPManager>
{
    public void Init() { }
    public void getPlayerData(string userId) { }
}
