namespace Brinefang;

public partial class ObjectStrings : Component;
