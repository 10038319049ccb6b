namespace Brinefang;

public partial class UIHudManager : Component;
