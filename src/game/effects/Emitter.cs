namespace Brinefang;

public partial class Emitter : Component;
