using static Brinefang.RixSharkHomeManager.SharkHomeType;

namespace Brinefang;

/// <summary>For scripts: rooms of the home, also for those who have no hammerhead yet.</summary>
static class HomeTricks
{
    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action>
    {
        ["show Home"] = static () => Show(sharkRadio),
        ["show Pub"] = static () => Show(sharkPub),
        ["show Camera"] = static () => Show(sharkCamera),
    };

    static void Show(RixSharkHomeManager.SharkHomeType page)
    {
        RixSharkHomeManager.Instance.m_SharkHomeType = page;
        MenuManager.Instance.OpenMenuSharkRadio();
    }
}
