namespace Brinefang;

/// <summary>Where lost mantas are safe.</summary>
public sealed partial class SafeMantaArea : Component;
