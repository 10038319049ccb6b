namespace Brinefang;

/// <summary>
/// Turns the state of the game into the keys of the save document and back. The keys are a file format: other builds
/// read them. Nothing is ever removed, so keys whose owner doesn't exist here stay as they were read.
/// </summary>
public partial class PersistencePopulation
{
    const int DataFormatVersion = 2;
    const int NumSharks = SharkStats.numPlayerSharkTypes;

    /// <summary>A manager that fails keeps what the document has of it, and costs the others nothing.</summary>
    public void GenerateData(PersistenceData document)
    {
        mDataToWriteTo = document;
        foreach (var key in Keys)
            try { key.Write(this); }
            catch (Exception e) { Log.Exception(e); }
        mDataToWriteTo = null;
    }

    /// <summary>Absent keys give their defaults; anything else that is wrong ends it with an error.</summary>
    public void ApplyData(PersistenceData document)
    {
        mDataToLoadFrom = document;
        try { foreach (var key in Keys) key.Apply(this); }
        finally { mDataToLoadFrom = null; }
    }
}
