namespace Brinefang;

public partial class UIHudAbility : Component;
