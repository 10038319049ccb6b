namespace Brinefang;

public partial class LiveEventsManager;
