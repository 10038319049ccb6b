namespace Brinefang;

public partial class NightDayEffect : Component;
