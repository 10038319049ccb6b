namespace Brinefang;

public partial class AudioSlots;
