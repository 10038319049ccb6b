namespace Keel;

/// <summary>
/// A value that code reaches through a static name, but that belongs to one session: `Engine.Reset()` forgets it. Keep
/// it in a `static readonly` field.
/// </summary>
public sealed class PerSession<T>
{
    readonly Func<T>? first;
    T value = default!;
    int session = -1;

    public PerSession() { }

    /// <summary>`first` makes the value when it is read before it was set.</summary>
    public PerSession(Func<T> first) => this.first = first;

    public ref T Value
    {
        get
        {
            if (session != Engine.Session)
            {
                value = first is null ? default! : first();
                session = Engine.Session;
            }
            if (value is EngineObject { Gone: true }) value = default!;
            return ref value;
        }
    }
}
