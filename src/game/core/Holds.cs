namespace Brinefang;

/// <summary>
/// Something rests until everybody who holds it has let go. A routine takes a hold with `using var hold = holds.Take();`: it
/// ends with the routine, whether that comes to its end, is stopped or fails.
/// </summary>
public sealed class Holds(Action? changed = null)
{
    int count;

    public bool Any => count > 0;

    public IDisposable Take() => new Hold(this);

    sealed class Hold : IDisposable
    {
        Holds? of;

        public Hold(Holds of) => (this.of = of).Count(1);

        public void Dispose()
        {
            of?.Count(-1);
            of = null;
        }
    }

    void Count(int by)
    {
        count += by;
        changed?.Invoke();
    }
}
