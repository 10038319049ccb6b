namespace Brinefang;

/// <summary>What a feed calls by its name. It may say anything.</summary>
static class FeedContent
{
    /// <summary>`otherwise`: in place of one that doesn't exist.</summary>
    [Living]
    public static T? Load<T>(string folder, string name, string otherwise) where T : class =>
        (name == "" ? null : Content.Load<T>($"{folder}/{name}")) ?? Content.Load<T>($"{folder}/{otherwise}");
}
