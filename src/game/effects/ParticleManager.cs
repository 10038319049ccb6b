namespace Brinefang;

public partial class ParticleManager : Component;
