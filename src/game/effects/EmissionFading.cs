namespace Brinefang;

public partial class EmissionFading : Component;
