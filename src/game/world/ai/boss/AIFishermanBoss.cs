namespace Brinefang;

/// <summary>Stands on the boss boat, threatens the shark that rams it, and falls into the sea in the end.</summary>
[Pending("he only stands there")]
public class AIFishermanBoss : AI
{
    public void SetStateThreat() { }
    public void Eject() { }
}
