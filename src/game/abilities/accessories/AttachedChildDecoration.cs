namespace Brinefang;

/// <summary>Something that a skin adds to its shark, at a named place of the model.</summary>
public sealed class AttachedChildDecoration : Component, IShownInMenu
{
    public SceneObject m_prefab = null!;
    public string m_anchorPointName = "";

    /// <summary>When it is there: in the menu, in the sea, or in both.</summary>
    public FlowManager.EState[] m_gameStateToInstance = [FlowManager.EState.InFrontEnd, FlowManager.EState.InGame];
    public Vector3 m_localPosition, m_localRotation, m_localScale = Vector3.One;

    SceneObject? m_instance;

    protected override void OnUpdate()
    {
        if (m_instance || !m_gameStateToInstance.Contains(King._FlowManager.State)) return;
        if (GetInParents<AttachPointController>() is not { } places || places.Place(m_anchorPointName) is not { } anchor) return;
        m_instance = m_prefab.Instantiate(anchor.Object);
        m_instance.Transform.LocalPosition = m_localPosition;
        m_instance.Transform.LocalRotation = Maths.FromEuler(m_localRotation);
        m_instance.Transform.LocalScale = m_localScale;
    }

    protected override void OnDestroy() => Destroy(m_instance);
}
