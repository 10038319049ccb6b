namespace Brinefang;

/// <summary>Leads keys down to what matters most there, past smaller things that are nearer. It stands after the control itself.</summary>
public sealed class WayDown : Component, INavigate
{
    public Selectable m_to = null!;

    public void OnNavigate(Vector2 way)
    {
        if (way.Y < 0 && m_to.Object.Active && m_to.Answers) m_to.Select();
    }
}
