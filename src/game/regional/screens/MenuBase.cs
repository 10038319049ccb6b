/*
 * Puts a back button on a menu and hands its clicks to that menu's Back, for which createOn has to
 * set menuRoot first.
 */
namespace Brinefang;

/// <summary>The button that leads back from a regional menu.</summary>
public sealed class MenuBase : Component
{
    public SceneObject m_back = null!;

    [NotAuthored] public Menu menuRoot = null!;

    public static MenuBase createOn(Menu menu)
    {
        var made = Content.Load<SceneObject>("prefabs/MenuBase")!.Instantiate(menu.Object).Get<MenuBase>()!;
        made.menuRoot = menu;
        return made;
    }

    public void hideBackButton() => m_back.SetActive(false);
    public void OnBack() => menuRoot.Back();
}
