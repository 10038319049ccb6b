namespace Brinefang;

/// <summary>Holds what menus draw behind their sharks.</summary>
[Pending("it draws nothing")]
public class UIUnderShark : RixMonoSingleton<UIUnderShark>
{
    public void init(Transform parent) { }
    public void add(Transform child) { }
    public void delete(Transform child) { }
}
