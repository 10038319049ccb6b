namespace Brinefang;

public partial class SoundPlayer : Component;
