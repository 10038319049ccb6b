namespace Brinefang;

/// <summary>Names over invading sharks. Each belongs to the spawner of its shark.</summary>
public partial class ScreenMessage
{
    sealed class InvaderNamePoolObject(TextPreset name)
    {
        public readonly TextPreset m_presetInvaderName = name;
        public SharkInvaderSpawner? m_spawner;   // none, or gone: the name is free
    }

    readonly List<InvaderNamePoolObject> m_invaderNamePool = [];

    protected override void OnStart() => m_invaderNamePool.Add(new InvaderNamePoolObject(m_presetInvaderName));

    public void ShowInvaderName(Transform target, string invaderName, SharkInvaderSpawner sp)
    {
        var free = m_invaderNamePool.Find(static one => !one.m_spawner);
        if (free is null) m_invaderNamePool.Add(free = new InvaderNamePoolObject(CopyOfName()));
        free.m_presetInvaderName.m_target = target;
        free.m_presetInvaderName.Show(invaderName, m_defaultColor, m_defaultMaterial);
        free.m_spawner = sp;
    }

    public void HideInvaderName(SharkInvaderSpawner sp)
    {
        if (m_invaderNamePool.Find(one => one.m_spawner == sp) is not { } shown) return;
        shown.m_presetInvaderName.m_target = null;
        shown.m_presetInvaderName.StopPreset();
        shown.m_spawner = null;
    }

    /// <summary>The copy of a hidden label has to wake up once; it hides itself then.</summary>
    TextPreset CopyOfName()
    {
        var copy = m_presetInvaderName.Instantiate(m_presetInvaderName.Object.Parent);
        copy.Object.SetActive(true);
        copy.StopPreset();
        return copy;
    }
}
