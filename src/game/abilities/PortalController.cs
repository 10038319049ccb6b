namespace Brinefang;

/// <summary>The gate to hyperspace.</summary>
[Pending("it never opens")]
public class PortalController : Component
{
    public enum EState { None }

    /// <summary>None for sharks without a gate.</summary>
    [Living]
    public static PortalController? Instance => null;

    /// <summary>Somebody goes through it.</summary>
    public static bool IsOpen => Instance is { } portal && portal.m_state != EState.None;

    public EState m_state => EState.None;
    public bool m_isInHyperSpace => false;
    public bool PortalIsInUse => false;
    public void OpenPortal() { }
}
