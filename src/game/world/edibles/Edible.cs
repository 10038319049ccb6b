namespace Brinefang;

public partial class Edible : EdibleBase;
