/*
 * Keeps the debug figures on screen up to date from one OnUpdate per frame. Each call first
 * decides what may be seen, since the cheat button belongs to the main menu and the shark panel to
 * a run, and then adds a frame rate sample. The number of samples paces the rest: ShowShark
 * rewrites its panel at every fifteenth, while the frame rate and memory texts wait for at least 1
 * / Clock.Step of them. ShowIngameDebug flips the one flag that hides it all.
 */
namespace Brinefang;

/// <summary>Pictures a second and memory, in a run also how the shark is doing, and in the main menu a purse to fill.</summary>
public sealed class DebugLayer : Component
{
    const float GrowthPoints = 10_000;   // of a grown shark

    public RichLabel fpsCountText = null!, memoryUsageText = null!;
    public SceneObject btnCheats = null!, m_ingameDebug = null!;
    public RichLabel m_ingameShark = null!, m_ingameItems = null!;

    readonly RollingAverage picturesPerSecond = new();
    long maxMemoryUsed;
    bool mHideInGameDebugLayer;

    static bool IsInMainMenu => King._Instance && King._FlowManager.State == FlowManager.EState.InFrontEnd
        && MenuManager.Instance.CurrentMenuType == MenuManager.EMenuType.Main && !PopupManager.Instance.IsPopupShowing();

    public void ShowIngameDebug()
    {
        mHideInGameDebugLayer = !mHideInGameDebugLayer;
        // Only the two texts are switched here. The button and the panel also depend on the game's
        // state, so OnUpdate applies the flag to them.
        fpsCountText.Object.SetActive(!mHideInGameDebugLayer);
        memoryUsageText.Object.SetActive(!mHideInGameDebugLayer);
    }

    public void OnButton_Kill()
    {
        if (GameLogic.ms_player is { } shark && shark) shark.healthPower = 0;
    }

    protected override void OnUpdate()
    {
        var shark = GameLogic.ms_player;
        btnCheats.SetActive(!mHideInGameDebugLayer && IsInMainMenu);
        // An active panel implies that there is a shark, which the call of ShowShark below relies
        // on.
        m_ingameDebug.SetActive(!mHideInGameDebugLayer && shark && King._FlowManager.State == FlowManager.EState.InGame);
        picturesPerSecond.AddSample(1 / Device.PictureSeconds);
        if (picturesPerSecond.NumSamples % 15 != 0) return;   // one can't read faster
        if (m_ingameDebug.ActiveSelf && !App.paused) ShowShark(shark!);
        // Reached only at multiples of 15, so with a step of 1/50 the texts change at 60 samples,
        // not at 50.
        if (picturesPerSecond.NumSamples < 1 / Clock.Step) return;
        var memory = Environment.WorkingSet >> 20;
        // The highest of these readings only, so a peak between two of them goes unnoticed.
        maxMemoryUsed = Math.Max(maxMemoryUsed, memory);
        fpsCountText.Text = $"{picturesPerSecond.Average:0} pictures/s";
        memoryUsageText.Text = $"{memory} MB\n{maxMemoryUsed} MB at most";
        picturesPerSecond.Reset();
    }

    void ShowShark(Player shark)
    {
        var values = App.ms_sharkStats.Current;
        var (growth, level) = (shark.Growth.growthFactor, App.ms_sharkStats.Levels);
        level.CalculateCurrentLevel(growth, out _, out _, out var nextGrowth, out var completion);
        // The drain grows with the time played: with an amplifier of 0.01 it has doubled when
        // GameTime reaches 100.
        var drain = shark.Hunger.healthDrainPerSecond * (GameLogic.GameTime * values.sharkHealthDrainAmpPerSecond + 1);
        m_ingameShark.Text =
            $"""
            X: {shark.position.X:F1}  Y: {shark.position.Y:F1}
            WaterHeight: {GameLogic.WaterHeight:F1}
            {GameLogic.distSwamThisTime:F1}m  SPD: {shark.velocity.Length():F1} m/s
            XP: <color={(completion < 0.95f ? "@gold" : "@blueTop")}>{growth * GrowthPoints:#,##0} / {nextGrowth * GrowthPoints:#,##0}</color>
            Size: {values.sharkSize:0.00}
            Health: {shark.healthPower:N0}/{shark.healthPowerMax:N0}
            Drain: {drain:0.00}
            """;
        var worn = GameLogic.m_accessoryEffects;
        // Improved takes the bare value first. Where the shark's value already includes the gear,
        // the bonus is divided or subtracted out again; where the stats give the bare one, it is
        // multiplied in.
        m_ingameItems.Text = string.Join('\n',
            Improved("Speed", values.sharkSpeed, shark.Steering.GetSpeed()),
            Improved("Boost", values.sharkBoostTime, values.sharkBoostTime * worn.m_boostBonus),
            Improved("Boost Speed", shark.Boost.m_boostingSpeedModifier / worn.m_boostSpeedBonus, shark.Boost.m_boostingSpeedModifier),
            Improved("Boost Recharge", shark.Boost.m_boostFillPerSecond / worn.m_boostRechargeSpeed, shark.Boost.m_boostFillPerSecond),
            Improved("Health Drain", values.sharkHealthDrainRate, values.sharkHealthDrainRate * worn.m_healthDrain),
            Improved("Gold Rush", shark.GoldRush.GoldRushDuration - worn.m_goldRushDuration, shark.GoldRush.GoldRushDuration, "s"));
    }

    /// <summary>What the gear makes of a value, where it makes more of it.</summary>
    static string Improved(string name, float bare, float geared, string unit = "") =>
        $"{name}: {bare:0.##}{unit}" + (geared > bare + 0.005f ? $" -> <color=@good>{geared:0.00}{unit}</color>" : "");
}
