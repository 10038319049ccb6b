namespace Brinefang;

public partial class Eater : Component;
