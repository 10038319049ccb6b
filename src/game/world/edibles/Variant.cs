namespace Brinefang;

public partial class Variant : Component;
