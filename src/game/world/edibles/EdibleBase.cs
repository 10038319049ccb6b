namespace Brinefang;

public partial class EdibleBase : Component;
