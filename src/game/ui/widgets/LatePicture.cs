namespace Brinefang;

/// <summary>A picture that may have to be painted first. Until it is there its place stays empty, and no frame waits.</summary>
public sealed class LatePicture : Component
{
    string wanted = "";

    /// <summary>Null for none.</summary>
    public void Show(string? path)
    {
        if (path == wanted) return;
        wanted = path ?? "";
        Get<Image>()!.Enabled = false;
        if (path is not null) _ = Paint(path);
    }

    async Task Paint(string path)
    {
        await Content.PaintAhead([path]);
        if (!this || path != wanted) return;
        var image = Get<Image>()!;
        image.Sprite = Atlas.Picture(path);
        image.Enabled = true;
    }
}
