namespace Brinefang;

public partial class MiscManager;
