namespace Brinefang;

public partial class TextPreset : Component;
