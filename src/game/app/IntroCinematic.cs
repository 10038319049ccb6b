namespace Brinefang;

public partial class IntroCinematic : Component;
