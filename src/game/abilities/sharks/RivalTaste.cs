namespace Brinefang;

/// <summary>The abyss sharks': eating one of their own kind counts as an encounter that they got out of.</summary>
public sealed class RivalTaste : SharkPart
{
    protected override void OnStart() => Shark.Bite.Killed += static kill =>
    {
        if (kill.Victim.TypeID == TypeAttributes.TypeID.enemySharkAbysshark) MissionEventManager.FireScapeEncounterEvent();
    };
}
