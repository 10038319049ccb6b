namespace Brinefang;

public partial class Shoal;
