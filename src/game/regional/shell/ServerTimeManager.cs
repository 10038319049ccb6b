namespace Brinefang;

public partial class ServerTimeManager;
