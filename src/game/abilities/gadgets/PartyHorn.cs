namespace Brinefang;

/// <summary>Its shark blows it every now and then.</summary>
public sealed class PartyHorn : Component, IShownInMenu
{
    public SceneObject m_inactiveModel = null!, m_activeModel = null!;

    /// <summary>Seconds between two blows, and of one.</summary>
    public Range m_inactiveTime = new(3, 8), m_activeTime = new(5, 10);

    protected override void OnStart() => Rest();

    // A shark that is out of sight in the menu is switched off: only delayed calls outlast that

    void Rest()
    {
        Show(blown: false);
        Delay(m_inactiveTime.GetRandom(), Blow);
    }

    void Blow()
    {
        Show(blown: true);
        Delay(m_activeTime.GetRandom(), Rest);
    }

    void Show(bool blown)
    {
        m_inactiveModel.SetActive(!blown);
        m_activeModel.SetActive(blown);
    }
}
