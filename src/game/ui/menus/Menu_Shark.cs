namespace Brinefang;

/// <summary>A shark on show in the menus.</summary>
public class Menu_Shark : Component
{
    /// <summary>Below `container`; null when it has no template.</summary>
    public static Menu_Shark? LoadMenuShark(SharkStats.Stats stats, SceneObject container)
    {
        var template = Content.Load<SceneObject>($"Prefabs/MenuSharks/PF_MenuShark{stats.sharkType}");
        return template ? template.Instantiate(container).Get<Menu_Shark>() : null;
    }
}
