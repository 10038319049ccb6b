namespace Brinefang;

/// <summary>Like a paraglider, worth more the higher it flies.</summary>
public sealed class RocketSantaEdible : ParagliderEdible;
