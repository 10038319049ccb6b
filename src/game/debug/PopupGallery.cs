/*
 * Waits, frame by frame, for the front end, then makes one button for each word of ScriptWords.All
 * that begins with `show ` and destroys its own object, so that the list is built once.
 */
namespace Brinefang;

/// <summary>Lists all popups over the first menu, once that is there. Each button opens one.</summary>
public sealed class PopupGallery : Component
{
    const string ListPath = "UIPrefabs/Menus/PopupList", Show = "show ";

    protected override void OnUpdate()
    {
        if (!King._Instance || King._FlowManager.State != FlowManager.EState.InFrontEnd) return;
        var buttons = GUIRoot.Instance.instantiateOnMenuLayer(Content.Load<SceneObject>(ListPath)!).GetInChildren<Tiles>()!;
        var words = ScriptWords.All.Where(static word => word.Key.StartsWith(Show, StringComparison.Ordinal));
        new Rows<Button>(buttons.Object.Children[0].Get<Button>()!).Show([.. words], static (button, word) =>
        {
            // `show Store` gives the label `Store`.
            button.GetInChildren<RichLabel>()!.Text = word.Key[Show.Length..];
            button.Clicked += word.Value;
        });
        Destroy(Object);
    }
}
