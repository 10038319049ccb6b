namespace Brinefang;

public partial class Accessory : Component;
