/*
 * Logs why the boot can't go on and then acts: lack of room leads to another try, a newer or
 * corrupt save quits the game.
 */
namespace Brinefang;

public partial class PersistenceManager
{
    [Pending("tells it in the log only")]
    static void ShowStorageProblem(Action tryAgain)
    {
        Log.Error($"{DEBUG_TAG}There is no room for the save in {VelkNativeBinding.PersistentDataPath}");
        // Called at once; the pause between probes lies in the delegate that VerifyDeviceStorage
        // passes.
        tryAgain();
    }

    [Pending("tells it in the log only")]
    static void ShowUpdateNeeded()
    {
        Log.Error($"{DEBUG_TAG}The save was written by a newer version of the game; it stays as it is");
        King.quitGame();
    }

    [Pending("tells it in the log only")]
    static void ShowPopup_PersistenceIsCorrupt(string saveVersion, string message, string source)
    {
        Log.Error($"{DEBUG_TAG}{message} ({source}, version {saveVersion}); the files stay as they are");
        King.quitGame();
    }
}
