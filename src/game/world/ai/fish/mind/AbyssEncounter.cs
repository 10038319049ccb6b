namespace Brinefang;

/// <summary>An abyss shark of the sea that has chased the player's abyss shark, and lost it.</summary>
sealed class AbyssEncounter(AIGenericFish fish)
{
    bool hasChased;

    internal void Begin() => hasChased |= fish.Get<TypeAttributes>() is { ID: TypeAttributes.TypeID.enemySharkAbysshark };

    internal void Escape()
    {
        var player = GameLogic.ms_player;
        if (hasChased && player && player.SharkType == SharkType.abysshark && !player.isDead) MissionEventManager.FireScapeEncounterEvent();
    }
}
