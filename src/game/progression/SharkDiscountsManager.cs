namespace Brinefang;

public partial class SharkDiscountsManager;
