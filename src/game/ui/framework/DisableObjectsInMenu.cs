namespace Brinefang;

/// <summary>Puts objects of the sea away as soon as there is a menu.</summary>
public class DisableObjectsInMenu : Component, IShownInMenu
{
    public SceneObject[] m_objectsToHide = [];

    protected override void OnEnable() => Check();
    protected override void OnUpdate() => Check();

    void Check()
    {
        if (King._FlowManager is not { State: FlowManager.EState.InFrontEnd }) return;
        foreach (var one in m_objectsToHide)
        {
            if (!one.Active) continue;
            one.SetActive(false);
            Enabled = false;
        }
    }
}
