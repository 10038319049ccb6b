namespace Brinefang;

public partial class SharkStats : Component;
