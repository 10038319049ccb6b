namespace Brinefang;

/// <summary>One material for all pieces of an explosion or a corpse, made when the first of them fades.</summary>
public sealed class FadeMaterial
{
    const int Queue = 2999;   // before all other transparent things

    Material? material;

    public void Show(Renderer renderer, float alpha)
    {
        if (renderer is not MeshRenderer mesh) return;
        if (material is null)
        {
            material = (mesh.DrawnMaterial ?? new Material()).Copy();
            material.Queue = Queue;
        }
        if (mesh.DrawnMaterial != material) mesh.SharedMaterial = material;
        material.Values.Set("_Alpha", alpha);
    }
}
