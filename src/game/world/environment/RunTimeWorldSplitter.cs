namespace Brinefang;

public partial class RunTimeWorldSplitter : Component;
