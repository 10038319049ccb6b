namespace Brinefang;

public partial class UIFontReplacer : Component;
