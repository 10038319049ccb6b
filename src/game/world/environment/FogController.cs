namespace Brinefang;

public partial class FogController : Component;
