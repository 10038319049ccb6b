namespace Brinefang;

public partial class FlowManager;
