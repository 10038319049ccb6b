namespace Keel;

/// <summary>
/// A property or private field that authored data may set by name and that copies take over, as they do with every
/// public field of a component.
/// </summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class AuthoredAttribute : Attribute
{
    /// <summary>Copies take it over before everything else, because it changes other members.</summary>
    public bool First { get; init; }
}

/// <summary>A public field that is state: authored data can't set it, and copies start with the constructor's value.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class NotAuthoredAttribute : Attribute;
