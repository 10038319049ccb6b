namespace Brinefang;

public partial class RixManager;
