namespace Brinefang;

public partial class SplashLoader : Component;
