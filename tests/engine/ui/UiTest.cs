namespace Keel.Tests;

/// <summary>A canvas of 1920 × 1080 units in a window of the same size, with input.</summary>
public abstract class UiTest : EngineTest
{
    protected readonly UiCanvas canvas;
    protected readonly UiInput input;

    protected UiTest()
    {
        Device.ScreenSize = new(1920, 1080);
        var root = new SceneObject("Canvas");
        input = root.Add<UiInput>();
        canvas = root.Add<UiCanvas>();
    }

    /// <summary>In the middle of its parent unless its rectangle is changed.</summary>
    protected UiRect Box(Vector2 size, SceneObject? parent = null, Vector2 at = default, string name = "Box")
    {
        var rect = new SceneObject(name, parent ? parent : canvas.Object).Add<UiRect>();
        rect.SizeDelta = size;
        rect.AnchoredPosition = at;
        return rect;
    }

    protected T Control<T>(Vector2 at, Vector2 size = default, SceneObject? parent = null) where T : Component, new()
    {
        var rect = Box(size == default ? new(200, 100) : size, parent, at, typeof(T).Name);
        rect.Object.Add<Image>();
        return rect.Object.Add<T>();
    }

    /// <summary>The pixel at a place of the canvas, whose middle is (0, 0).</summary>
    protected static Vector2 Pixel(float x, float y) => Device.ScreenSize / 2 + new Vector2(x, y);
}
