namespace Brinefang;

public partial class AutoDeleter : Component;
