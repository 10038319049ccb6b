namespace Brinefang;

public partial class BabyShark : Component;
