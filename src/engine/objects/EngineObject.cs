using System.Diagnostics.CodeAnalysis;

namespace Keel;

/// <summary>
/// What scene objects and components share: once destroyed, every kept reference to them compares equal to null.
/// `?.`, `??`, `is null` and patterns don't know this; the analyzer of this repository makes them build errors here.
/// </summary>
public abstract class EngineObject
{
    internal Life life;

    /// <summary>Destroyed for good: absent for all code.</summary>
    internal bool Gone => life == Life.Gone;

    /// <summary>`Destroy` was called; takes effect at the end of the frame.</summary>
    internal bool leaving;

    /// <summary>Set only while a tree is being copied: the copy's part that stands for this one.</summary>
    internal EngineObject? twin;

    public static bool operator ==(EngineObject? a, EngineObject? b) =>
        ReferenceEquals(a, b) || (Absent(a) && Absent(b));

    public static bool operator !=(EngineObject? a, EngineObject? b) => !(a == b);

    public static implicit operator bool([NotNullWhen(true)] EngineObject? target) => !Absent(target);

    /// <summary>The same question through an interface or a type parameter, where `==` compares plain references.</summary>
    public static bool Alive([NotNullWhen(true)] object? target) =>
        target is not null && (target is not EngineObject one || !one.Gone);

    /// <summary>Destroys an object with its children, or a single component, at the end of this frame.</summary>
    public static void Destroy(EngineObject? target) => Deaths.DestroyLater(target);

    /// <summary>Destroys after some seconds of game time.</summary>
    public static void Destroy(EngineObject? target, float seconds) => Deaths.DestroyAfter(target, seconds);

    /// <summary>Destroys inside this call.</summary>
    public static void DestroyNow(EngineObject? target) => Deaths.DestroyNow(target);

    public override bool Equals(object? other) => ReferenceEquals(this, other);
    public override int GetHashCode() => System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);

    static bool Absent(EngineObject? target) => ReferenceEquals(target, null) || target.Gone;
}
