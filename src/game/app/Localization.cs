namespace Brinefang;

public partial class Localization;
