/*
 * Shows memory figures when it is enabled and again after a forced collection, so they stand still
 * in between. The three list buttons share List, which numbers what is loaded from 0 and writes it
 * as a single log message.
 */
namespace Brinefang;

/// <summary>What is in memory. Lists go to the log.</summary>
public sealed class MemDump : Component
{
    const float Kilobyte = 1024;

    public RichLabel m_figures = null!;

    protected override void OnEnable() => Show();

    public void OnButton_Collect()
    {
        GC.Collect();
        Show();
    }

    /// <summary>
    /// Largest first. SizeOf counts a 1024 x 1024 texture as 4096 Kb, or as 5461 Kb when it also
    /// has its smaller versions.
    /// </summary>
    public void OnButton_Textures() => List(Content.InMemory<Texture>().OrderByDescending(SizeOf), static one => $"{one.Name} - Size:{SizeOf(one)}Kb");
    public void OnButton_Sounds() => List(Content.InMemory<SoundClip>(), static one => one.Name);
    public void OnButton_Models() => List(Content.InMemory<Mesh>(), static one => one.Name);

    void Show()
    {
        // Made a list so that the count and the sum come from the same set of textures.
        var textures = Content.InMemory<Texture>().ToList();
        m_figures.Text =
            $"""
            Process: {Environment.WorkingSet >> 20} MB
            Managed: {GC.GetTotalMemory(forceFullCollection: false) >> 20} MB
            Textures: {textures.Count} textures using {textures.Sum(SizeOf):#,##0}Kb
            Models: {Content.InMemory<Mesh>().Count()}
            Sounds: {Content.InMemory<SoundClip>().Count()}
            """;
    }

    static void List<T>(IEnumerable<T> loaded, Func<T, string> describe) =>
        Log.Info(string.Join('\n', loaded.Select((one, i) => $"{i}. {describe(one)}")));

    /// <summary>Four bytes a pixel; smaller versions for views from afar take a third more.</summary>
    internal static int SizeOf(Texture texture) => (int)(texture.Width * texture.Height * (texture.Shrinks ? 4 / 3f : 1) * 4 / Kilobyte);
}
