namespace Brinefang;

public partial class KillManager : Component;
