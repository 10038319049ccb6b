namespace Brinefang;

/// <summary>What a feed calls by its name. One that doesn't exist, or is empty, costs a picture and nothing else.</summary>
static class FeedContent
{
    [Living]
    public static T? Load<T>(string folder, string name) where T : class => name == "" ? null : Content.Load<T>($"{folder}/{name}");
}
