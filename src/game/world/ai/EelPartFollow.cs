namespace Brinefang;

/// <summary>Lets the segments of a long body follow its head.</summary>
[Pending("long bodies are stiff")]
public class EelPartFollow : Component;
