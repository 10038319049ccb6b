namespace Brinefang;

public partial class Player : Component;
