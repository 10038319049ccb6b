namespace Brinefang;

public partial class MissionEventManager;
