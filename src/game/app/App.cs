namespace Brinefang;

public partial class App : Component;
