using System.Collections;

namespace Brinefang;

/// <summary>Its shark blows it every now and then.</summary>
public sealed class PartyHorn : Component, IShownInMenu
{
    public SceneObject m_inactiveModel = null!, m_activeModel = null!;

    /// <summary>Seconds between two blows, and of one.</summary>
    public Range m_inactiveTime = new(3, 8), m_activeTime = new(5, 10);

    protected override void OnStart() => Run(BlowAndRest());

    IEnumerator BlowAndRest()
    {
        while (true)
        {
            Show(blown: false);
            yield return Wait.Seconds(m_inactiveTime.GetRandom());
            Show(blown: true);
            yield return Wait.Seconds(m_activeTime.GetRandom());
        }
    }

    void Show(bool blown)
    {
        m_inactiveModel.SetActive(!blown);
        m_activeModel.SetActive(blown);
    }
}
