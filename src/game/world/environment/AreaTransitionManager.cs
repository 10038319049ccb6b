namespace Brinefang;

public partial class AreaTransitionManager : Component;
