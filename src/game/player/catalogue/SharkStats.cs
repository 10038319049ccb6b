namespace Brinefang;

public partial class SharkStats : Component
{
    public partial class SharkProgress;
}
