namespace Brinefang;

/// <summary>Something that the shark comments when it eats it.</summary>
public class AIKillStrings : AI
{
    public override void OnBitten(Eater? eater, KillAccumulator? killAccumulator)
    {
        if (!eater || !eater.isPlayer || eater.mouthPoint is var mouth && !mouth || Get<ObjectStrings>() is not { } strings) return;
        if (strings.StrSingleKill(false, false, false, -1) is { } text) FloatingText.Quip(text, mouth.Position);
    }
}
