/*
 * Looks up each shared material by its path through Content.Load whenever the property is read; no
 * reference is kept here, and a reader must allow for null.
 */
namespace Brinefang;

/// <summary>Materials that many things share.</summary>
public partial class ShaderManager : Component
{
    public static Material? goldMaterial => Content.Load<Material>("materials/gold");
    public static Material? rockMaterial => Content.Load<Material>("materials/rock");
    public static Material? igniteMaterial => Content.Load<Material>("materials/ignite");
}
