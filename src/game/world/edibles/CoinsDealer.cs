namespace Brinefang;

public partial class CoinsDealer : Component;
