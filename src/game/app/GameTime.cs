namespace Brinefang;

public partial class GameTime;
