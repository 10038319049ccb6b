namespace Brinefang;

/// <summary>The quips of a thing: when it is killed, and when it hurts or kills the shark.</summary>
public partial class ObjectStrings : Component
{
    public string[] m_shoals = [];
    public string[] m_singleKills = [];   // "KEY,30" shows in 30 percent of the cases
    public string[] m_multiKills = [];
    public string[] m_attackedPlayer = [];
    public string[] m_killedPlayer = [];
    public string[] m_singleKillAirPelican = [];
    public string[] m_singleKillSwimmerAbove = [];
    public string[] m_singleKillsSkateBoard = [];

    public string? StrAttackedPlayer() => null;
    public string? StrKilledPlayer() => null;
    public string? StrMultiKill() => null;
    public string? StrShoalBonus(bool superSardine) => null;
    public string? StrSingleKill(bool swimmerAbove, bool airPelican, int index) => null;
    public string? StrSingleKill(bool swimmerAbove, bool airPelican, bool onSkateboard, int index) => null;
}
