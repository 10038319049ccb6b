using System.Globalization;

namespace Brinefang;

/// <summary>Begins the daily tasks anew each morning, and tells them what each run has brought. They need the server's clock.</summary>
public sealed class DailySharkController : RixMonoSingleton<DailySharkController>
{
    public const string TrackingKeyPrefix = "DT_";
    const int MorningHour = 5;
    const string KeyFormat = "yyyyMMdd";
    const string Root = "rix.task", DayKey = "rix.task.k";

    DailyTask[] tasks = [];

    public IReadOnlyList<DailyTask> Tasks => tasks;
    public bool isActive => ServerTimeManager.Instance.isReady;
    public bool hasRewardClaim => isActive && Waiting > 0;

    /// <summary>What can be taken. The tasks of a new day are one thing to look at, and what the last one has left is gone.</summary>
    public int Waiting => !isActive ? 0 : IsNewDay ? 1 : tasks.Count(static task => task.Waits);

    /// <summary>The day whose tasks the save holds.</summary>
    public static string StoredKey => RixTool.getUserDataByKey(DayKey, "");

    protected override void OnCreate()
    {
        base.OnCreate();
        tasks = [.. Object.GetAllInChildren<DailyTask>()];
    }

    public static string getKey(DateTime dateTime) => dateTime.AddHours(-MorningHour).ToString(KeyFormat, CultureInfo.InvariantCulture);

    /// <summary>Nobody has looked at its tasks yet.</summary>
    public bool IsNewDay => !DateTime.TryParseExact(StoredKey, KeyFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var stored) ||
        DateTimeUlti.IsLaterDay(ServerTimeManager.Instance.Now.AddHours(-MorningHour), stored);

    /// <summary>Whether a new day has begun.</summary>
    public bool checkToResetTask()
    {
        if (!IsNewDay) return false;
        RixTool.resetUserDataDictionaryByKey(Root);
        RixTool.setUserDataByKey(DayKey, getKey(ServerTimeManager.Instance.Now));
        return true;
    }

    /// <summary>What a run has brought; `gameMode` is 2 in a duel, else 1.</summary>
    public void fireGameOver(int coin, int score, int second, int prey, int save, int treasure, int gameMode)
    {
        if (!isActive) return;
        var reset = checkToResetTask();
        if (doFire(new(coin, score, second, prey, save, treasure, gameMode)) || reset) King.SaveGame(uploadToCloudNOW: false);
    }

    /// <summary>Somebody looks at the tasks. The caller saves what has changed.</summary>
    public bool fireCheckToResetTask()
    {
        if (!isActive) return false;
        var reset = checkToResetTask();
        return doFire(new(serverTime: ServerTimeManager.Instance.Now)) || reset;
    }

    bool doFire(RixTaskEvent e)
    {
        var changed = false;
        foreach (var task in tasks) changed |= task.fireEvent(e);
        return changed;
    }

    /// <summary>What can be taken comes first.</summary>
    public void rebuildTasks()
    {
        for (var i = 0; i < tasks.Length; i++)
            for (var j = i + 1; j < tasks.Length; j++)
                if (tasks[i].priority > tasks[j].priority) (tasks[i], tasks[j]) = (tasks[j], tasks[i]);
    }
}
