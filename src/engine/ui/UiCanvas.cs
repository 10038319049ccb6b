using System.Numerics;

namespace Keel;

/// <summary>
/// The root of a layer of UI. It fills the view of its camera whatever the window's shape: one unit of the canvas is one
/// unit of that camera's world, and at least 1920 × 1080 of them are seen.
/// </summary>
public sealed class UiCanvas : Component
{
    static readonly List<UiCanvas> Live = [];
    readonly UiPicture picture = new();

    /// <summary>All active canvases in the order of drawing: each comes over everything else that its camera draws.</summary>
    public static IReadOnlyList<UiCanvas> All => Live;

    /// <summary>An orthographic one; canvases below and above a camera with 3D models belong to two different ones.</summary>
    [Authored] public Camera? Camera { get; set; }

    /// <summary>Among canvases of the same camera: higher ones cover lower ones.</summary>
    [Authored] public int Order { get; set; }

    /// <summary>What it shows now. Reading it lays out and batches what changed since the last time.</summary>
    public UiPicture Picture => picture;

    /// <summary>In units.</summary>
    public Vector2 Size => new(1920, 1080);
}
