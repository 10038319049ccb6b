namespace Brinefang;

/// <summary>The rewards that wait along the clean-up and the invaders' road.</summary>
public partial class GGJManager
{
    /// <summary>Out of what the event brings along.</summary>
    [Pending("there are no rewards")] void InitLadders(NestedDictionary config) { }

    /// <summary>What was given already.</summary>
    [Pending("there are no rewards")] void SaveLadders(Dictionary<string, object?> block) { }
    [Pending("there are no rewards")] void ReadLadders(NestedDictionary block) { }
}
