namespace Brinefang.Desktop;

/// <summary>The layers of the UI on the graphics card; a layer travels there only when it has changed.</summary>
sealed class UiStore
{
    sealed class Copy
    {
        public readonly QuadStream quads = new(new(MeshStore.Position, 3), new(MeshStore.Uv, 2), new(MeshStore.Color, 4, Bytes: true), new(MeshStore.Rig, 1));
        public int version = -1;
    }

    readonly CardCache<UiPicture, Copy> copies = new(static _ => new Copy(), static copy => copy.quads.Dispose());

    public void NextPicture() => copies.NextPicture();
    public void DropIdle() => copies.DropIdle(0);

    public QuadStream Get(UiPicture layer)
    {
        var copy = copies.Get(layer);
        if (copy.version == layer.Version) return copy.quads;
        copy.quads.Upload(layer.Vertices);
        copy.version = layer.Version;
        return copy.quads;
    }
}
