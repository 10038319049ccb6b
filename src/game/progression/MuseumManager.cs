namespace Brinefang;

public partial class MuseumManager;
