namespace Brinefang;

/// <summary>Turns parts of the text beside it, written as `&lt;LINK terms&gt;...&lt;/LINK&gt;`, into yellow links.</summary>
public abstract class LinkLabel : Component, IPointerClick
{
    /// <summary>Of the publisher's pages about the law.</summary>
    public string m_site = "https://brinefang.example";

    static readonly (string Name, string Path)[] mURLS =
    [
        ("privacyPolicy", "/privacypolicy"), ("legalDocs", ""), ("marketing", "/cookies"),
        ("partners", "/cookies"), ("terms", "/termsofuse"), ("eula", "/eula"),
    ];

    protected abstract string IdOf(string name, string address);
    protected abstract void OnLink(string id);

    protected override void OnStart() => Refresh();

    /// <summary>For a new text.</summary>
    public void Refresh()
    {
        if (Get<Label>() is not { } label) return;
        foreach (var (name, path) in mURLS) label.Text = label.Text.Replace($"<LINK {name}>", Opening(label, IdOf(name, m_site + path)));
        label.Text = label.Text.Replace("</LINK>", label is RichLabel ? "</color></u></link>" : "</color>");
    }

    static string Opening(Label label, string id) => label is RichLabel ? $"<link=\"{id}\"><u><color=#FFFF00>" : "<color=yellow>";

    public void OnPointerClick(PointerEvent e)
    {
        if (Get<RichLabel>() is { } label && label.LinkAt(e.Position) is { } id) OnLink(id);
    }
}

/// <summary>Opens the page in the browser.</summary>
public sealed class OpenLinkLabel : LinkLabel
{
    protected override string IdOf(string name, string address) => address;
    protected override void OnLink(string id) => Device.OpenAddress(id);
}

/// <summary>Tells the name of the link.</summary>
public sealed class LinkOnClickLabel : LinkLabel
{
    public event Action<string>? OnClickCallback;

    protected override string IdOf(string name, string address) => name;
    protected override void OnLink(string id) => OnClickCallback?.Invoke(id);
}
