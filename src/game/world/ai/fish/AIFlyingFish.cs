/*
 * Swaps a leaping fish between a swimming and a flying model by its height over the water. The
 * base class moves it first, so that SetMode judges this frame's position.
 */
namespace Brinefang;

/// <summary>Spreads its wings above the water.</summary>
public class AIFlyingFish : LeapingFish
{
    public enum Mode
    {
        none, swim, fly,
    }

    /// <summary>Its two models, children by name.</summary>
    public string m_modelNameSwim = "", m_modelNameFly = "";

    SceneObject? m_objSwim, m_objFly;
    Mode m_mode;

    protected override void OnStart()
    {
        m_objSwim = Object.Child(m_modelNameSwim);
        m_objFly = Object.Child(m_modelNameFly);
        base.OnStart();
        SetMode(Mode.swim);
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        base.OnUpdate();
        SetMode(Transform.Position.Y > GameLogic.WaterHeight ? Mode.fly : Mode.swim);
    }

    void SetMode(Mode mode)
    {
        // m_mode starts as none, so the call in OnStart gets past this test and switches the
        // flying model off.
        if (m_mode == mode) return;
        m_mode = mode;
        if (m_objSwim) VelkUtilities.PurposefullySetActiveRecursively(m_objSwim, mode == Mode.swim);
        if (m_objFly) VelkUtilities.PurposefullySetActiveRecursively(m_objFly, mode == Mode.fly);
    }
}
