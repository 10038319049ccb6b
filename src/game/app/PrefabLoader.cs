namespace Brinefang;

public partial class PrefabLoader : Component;
