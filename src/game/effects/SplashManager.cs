namespace Brinefang;

public partial class SplashManager : Component;
