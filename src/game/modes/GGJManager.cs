namespace Brinefang;

public partial class GGJManager;
