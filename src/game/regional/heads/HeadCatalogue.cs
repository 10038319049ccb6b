/*
 * Turns the document into two arrays and a table of old icon names that the other head classes
 * look things up in. The constructor reads the upgrade steps first, then the heads, and checks
 * them against each other. Any failed check throws a FormatException, so no half-read catalogue
 * comes into being. Afterwards a head is found by the number of its kind, and a step by the level
 * it starts from.
 */
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>
/// All heads, and what it takes to raise them. The document comes with the home's event, and so perhaps from a server: it is
/// read as a whole, or not at all.
/// </summary>
public sealed class HeadCatalogue
{
    public const int Stars = 7;
    const int HighestOther = 13;

    /// <summary>
    /// The place is the number of the kind, so AllHeadNameCate has to count up from 0 without gaps.
    /// The first is nHead, which OfSharks and OfNumber leave out.
    /// </summary>
    readonly CameraHeadConfig[] heads;
    readonly CameraHeadUpgradeConfig[] steps;
    readonly Dictionary<string, string> m_headSpriteOldToNew;

    /// <exception cref="FormatException">Something is missing, or can't be.</exception>
    public HeadCatalogue(Record document)
    {
        // The level comes from the place in the table, not from the key, so the order of the
        // entries matters. An entry of the wrong type is read as an empty one and fails in
        // ReadStep.
        steps = [.. Table(document, "sharkCameraUpgrade").Values.Select(static (entry, place) => ReadStep(entry as Record ?? [], place + 1))];
        var read = Table(document, "sharkCameraConfig").Where(static entry => !entry.Key.Contains("nHead_"))
            .Select(static entry => ReadHead(entry.Key, entry.Value as Record ?? [])).ToDictionary(static head => head.m_nameId);
        // A kind added to the enum makes older documents unreadable until they have an entry for
        // it.
        heads = [.. Enum.GetValues<AllHeadNameCate>().Select(kind => read.GetValueOrDefault(kind) ?? throw new FormatException($"The head {kind} is missing"))];
        // OfSharks sorts by stars and index; two equal pairs would leave their order open.
        Need(heads.DistinctBy(static head => (head.m_starNum, head.m_index)).Count() == heads.Length, "Two heads have one place");
        // Needs `steps` to be read already. A head with 10 levels takes 9 steps, and a level
        // beyond the last step could never be reached by raising.
        Need(heads.All(head => head.m_maxLevel <= HighestLevel), $"A head has more than {HighestLevel} levels");
        m_headSpriteOldToNew = Table(document, "sharkHeadOldToNew").ToDictionary(static entry => entry.Key, static entry => entry.Value as string ?? "");
    }

    public int HighestLevel => steps.Length + 1;
    public CameraHeadConfig this[AllHeadNameCate kind] => heads[(int)kind];

    /// <summary>The highest first, as they stand in albums.</summary>
    public IEnumerable<CameraHeadConfig> OfSharks => heads.Skip(1).OrderByDescending(static head => (head.m_starNum, head.m_index));

    /// <summary>From this level to the next.</summary>
    public CameraHeadUpgradeConfig StepFrom(int level) => steps[level - 1];

    /// <summary>Numbers that others send may be anything: what isn't a shark's head is the reef shark's.</summary>
    public CameraHeadConfig OfNumber(int number) => heads[number >= 1 && number < heads.Length ? number : (int)AllHeadNameCate.reef];

    /// <summary>Players who never chose a head have one of the icons of earlier times.</summary>
    public CameraHeadConfig OfOldIcon(int number) =>
        m_headSpriteOldToNew.TryGetValue($"head{number}", out var name) && Array.Find(heads, head => head.SpriteName == name) is { } head ? head : OfNumber(0);

    static CameraHeadConfig ReadHead(string key, Record entry)
    {
        var isMaterial = key == "materialhead";
        // Enum.TryParse also accepts numbers, so "3" would pass as a kind without the check of the
        // first character. An empty key fails in TryParse, before key[0] is read.
        Need(isMaterial || Enum.TryParse<AllHeadNameCate>(key, out _) && !char.IsDigit(key[0]), $"There is no head {key}");
        var levels = Table(entry, "levels").Values;
        var (name, star) = (entry.GetValueOrDefault("name") as string ?? "", Number(entry, "star"));
        Need(name != "" && star is >= 0 and <= Stars && levels.Count > 0, $"The head {key} lacks its name, stars or levels");
        // The material head keeps only the number of its levels; it has no properties.
        return new(isMaterial ? AllHeadNameCate.nHead : Enum.Parse<AllHeadNameCate>(key), name, Number(entry, "index"), star, levels.Count,
            isMaterial ? [] : [.. levels.Select(static level => ReadLevel(level as Record ?? []))]);
    }

    /// <summary>
    /// A property that is missing or 0 is left out, so a level may have an empty list. Each
    /// CameraHeadProperty used here also needs an entry in HeadChoices.Meanings, where the lookup
    /// throws otherwise.
    /// </summary>
    static IReadOnlyList<(CameraHeadProperty, float)> ReadLevel(Record level) =>
        [.. Enum.GetValues<CameraHeadProperty>()
            .Select(property => (property, Value: level.TryGetValue<double>($"{property}", out var value) ? (float)value : 0))
            .Where(static one => one.Value != 0)];

    static CameraHeadUpgradeConfig ReadStep(Record entry, int level)
    {
        // Takes the lowest level with a positive number and ignores the rest: with oLev2 at 0,
        // oLev3 at 4 and oLev5 at 1, the step needs four heads of level 3.
        var other = Enumerable.Range(1, HighestOther)
            .Select(from => new UpgradeObj(from, Number(entry, $"oLev{from}"))).FirstOrDefault(static one => one.m_needNum > 0);
        var step = new CameraHeadUpgradeConfig(level, entry.GetValueOrDefault("sku") as string ?? "",
            Number(entry, "amount"), new(1, Number(entry, "sLev1")), other);
        // sLev1 may be missing or 0, for a step that takes no further head of its own kind; the
        // price and the other heads may not.
        Need(step.m_amount > 0 && step.m_needSelf.m_needNum >= 0 && other.m_needNum > 0, $"Level {level} of heads has no price, or takes no other head");
        return step;
    }

    /// <summary>
    /// An empty table is refused like a missing one.
    /// </summary>
    static Record Table(Record document, string name) =>
        document.GetValueOrDefault(name) is Record { Count: > 0 } table ? table : throw new FormatException($"There is no {name}");

    /// <summary>
    /// Missing and unreadable numbers both become 0, so a caller that can't accept 0 has to check
    /// for it with Need.
    /// </summary>
    static int Number(Record entry, string key) => entry.TryGetValue<int>(key, out var number) ? number : 0;

    static void Need(bool holds, string otherwise)
    {
        if (!holds) throw new FormatException(otherwise);
    }
}
