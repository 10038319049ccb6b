namespace Brinefang;

/// <summary>The levels of one ability, as a bar. The second half of an evolved shark's levels colours the same steps once more.</summary>
public class RixEvolveAttribute : Component
{
    /// <summary>Of steps still to come, of those reached, and of those reached twice.</summary>
    public Color d, h, m;
    public Image[] segments = [];

    public void setProgress(int level)
    {
        for (var i = 0; i < segments.Length; i++) segments[i].Color = i + segments.Length < level ? m : i < level ? h : d;
    }
}

/// <summary>How far a shark's abilities are upgraded.</summary>
public sealed class EvolveAttributes : Component
{
    public RixEvolveAttribute bite = null!, speed = null!, boost = null!;

    public void refreshAttributes(SharkProgress progress)
    {
        bite.setProgress(progress.biteLevel);
        speed.setProgress(progress.speedLevel);
        boost.setProgress(progress.boostLevel);
    }
}
