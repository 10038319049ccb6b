namespace Brinefang;

public partial class TipDisabler : Component;
