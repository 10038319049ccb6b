namespace Brinefang;

public partial class UICurrency : Component;
