namespace Brinefang;

public partial class MobileInput : Component;
