namespace Keel;

/// <summary>
/// Marks a `static partial` property whose value belongs to one session, see <see cref="PerSession{T}"/>; its body is
/// generated. It begins with `first`, or else empty; one without a setter begins as a new object. Engine objects that it gives
/// are alive or null, as with <see cref="LivingAttribute"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class PerSessionAttribute : Attribute
{
    public PerSessionAttribute() { }
    public PerSessionAttribute(object first) => First = first;

    public object? First { get; }
}
