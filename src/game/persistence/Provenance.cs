namespace Brinefang;

/// <summary>Where a save comes from; written into it and read back.</summary>
public static class Provenance
{
    sealed class Values
    {
        public string creationBy = "unknown", creationDate = "unknown", creationVersion = "unknown", savedBy = "Android";
    }

    static readonly PerSession<Values> values = new(() => new Values());

    public static string mPersistenceCreationBy { get => values.Value.creationBy; set => values.Value.creationBy = value; }
    public static string mPersistenceCreationDate { get => values.Value.creationDate; set => values.Value.creationDate = value; }
    public static string mPersistenceCreationVersion { get => values.Value.creationVersion; set => values.Value.creationVersion = value; }
    public static string mPersistenceSavedBy { get => values.Value.savedBy; set => values.Value.savedBy = value; }
}
