namespace Brinefang;

public partial class MiscManager
{
    /// <summary>False in countries where no corpse may be seen.</summary>
    [Pending("looks up no country")] public static bool IsCorpseAllowed => true;
}
