namespace Brinefang;

public partial class RemoteConfigManager;
