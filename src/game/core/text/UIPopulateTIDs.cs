namespace Brinefang;

/// <summary>Fills in the keys that the text of the label beside it holds.</summary>
public sealed class UIPopulateTIDs : Component
{
    protected override void OnStart()
    {
        if (Get<Label>() is { } label) label.Text = Localization.PopulateTidsInsideText(label.Text);
    }
}
