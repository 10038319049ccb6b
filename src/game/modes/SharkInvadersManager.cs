namespace Brinefang;

public partial class SharkInvadersManager;
