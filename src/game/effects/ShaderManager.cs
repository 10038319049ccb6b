namespace Brinefang;

public partial class ShaderManager : Component;
