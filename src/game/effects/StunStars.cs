namespace Brinefang;

public partial class StunStars : Component;
