namespace Brinefang;

public partial class AbilityControl : Component;
