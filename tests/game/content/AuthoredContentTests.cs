namespace Brinefang.Tests;

public class AuthoredContentTests
{
    /// <summary>Unknown classes, fields, handlers, children, paths: all that authors can get wrong, with file and line.</summary>
    [Fact]
    public void All_authored_content_is_sound()
    {
        Engine.Reset();
        var mistakes = ContentCheck.Run();
        Assert.True(mistakes.Count == 0, $"{mistakes.Count} mistakes in authored data:\n" + string.Join("\n", mistakes.Select(mistake => mistake.Message)));
    }
}
