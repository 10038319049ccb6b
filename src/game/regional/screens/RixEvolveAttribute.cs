namespace Brinefang;

/// <summary>The steps of one upgrade, as a bar.</summary>
[Pending("no step lights up")]
public class RixEvolveAttribute : Component
{
    public void setProgress(int level) { }
}
