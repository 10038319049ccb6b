namespace Brinefang;

/// <summary>Turns the light of the sea from sunrise to night.</summary>
[Pending("time stands still")]
public partial class NightDayEffect : Component
{
    /// <summary>Absent in areas without a day.</summary>
    public static NightDayEffect? Instance => null;

    public Environment.DayState DayPhase => Environment.DayState.Morning;
    public static void ChangeToDarkness(bool on) { }
    public event Action<Environment.DayState>? OnPhaseDayChanged { add { } remove { } }
}
