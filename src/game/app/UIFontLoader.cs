namespace Brinefang;

public partial class UIFontLoader : Component;
