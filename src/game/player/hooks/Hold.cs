namespace Brinefang;

/// <summary>Something that is on while anyone holds it. Whoever lets go ends his own hold only.</summary>
public sealed class Hold
{
    readonly List<object> owners = [];

    /// <summary>The first one has taken it, or the last one has let go.</summary>
    public event Action<bool>? Changed;

    public bool IsOn => owners.Count > 0;

    public void Take(object owner)
    {
        if (owners.Contains(owner)) return;
        owners.Add(owner);
        if (owners.Count == 1) Changed?.Invoke(true);
    }

    public void Release(object owner)
    {
        if (owners.Remove(owner) && owners.Count == 0) Changed?.Invoke(false);
    }

    public void ReleaseAll()
    {
        if (!IsOn) return;
        owners.Clear();
        Changed?.Invoke(false);
    }
}
