namespace Keel;

/// <summary>
/// What this gives is alive or null, never destroyed. So patterns, `?.` and `??` may stand right behind it:
/// `if (other.Get&lt;Edible&gt;() is { } edible)`. The analyzer of this repository refuses them everywhere else.
/// </summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Property)]
public sealed class LivingAttribute : Attribute;
