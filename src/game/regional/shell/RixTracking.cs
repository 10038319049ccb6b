namespace Brinefang;

[Pending("nobody is told")]
public partial class RixTracking
{
    public static void saveMe(int gemAmount) { }
}
