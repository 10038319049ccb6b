namespace Brinefang;

public partial class UILocalizePro : Component;
