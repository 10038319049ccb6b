/*
 * Holds the settings of a jet pack for others to read and set: CanEnableJets answers false, and
 * the two jet methods have empty bodies.
 */
namespace Brinefang;

[Pending("nobody flies yet")]
public class JetPack : Component
{
    [NotAuthored] public bool m_jetsEnabled;
    public bool AdvancedFlightMode { get; set; }
    public bool UseJets { get; set; } = true;

    /// <summary>Part of a shark that flies by itself.</summary>
    public bool IsHeroSkin { get; set; }

    public bool CanEnableJets() => false;
    public void EnableJets(bool on, bool doSounds) { }
    public void ForceStopSounds() { }
}
