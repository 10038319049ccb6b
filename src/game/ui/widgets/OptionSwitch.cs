/*
 * Assigning IsOn, even the value it already has, activates one object and deactivates the other.
 */
namespace Brinefang;

/// <summary>Shows one of two marks.</summary>
public sealed class OptionSwitch : Component
{
    public SceneObject m_on = null!, m_off = null!;

    public bool IsOn
    {
        get;
        set
        {
            field = value;
            m_on.SetActive(value);
            m_off.SetActive(!value);
        }
    }
}
