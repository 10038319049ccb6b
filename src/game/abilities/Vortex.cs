namespace Brinefang;

public partial class Vortex : Component;
