namespace Brinefang;

public partial class LiveEventSession;
