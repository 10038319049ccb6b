namespace Brinefang;

public partial class Splasher : Component;
