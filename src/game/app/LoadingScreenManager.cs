namespace Brinefang;

public partial class LoadingScreenManager : Component;
