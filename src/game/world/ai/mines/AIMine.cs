namespace Brinefang;

/// <summary>Bobs and spins where it was laid, and explodes at the touch of a shark that doesn't eat mines.</summary>
public partial class AIMine : AI
{
    public void Explode(bool damagePlayer, bool killEdibles) { }
    public void OnFinishTransformation() { }
}
