namespace Brinefang;

public partial class SharkDeath : Component;
