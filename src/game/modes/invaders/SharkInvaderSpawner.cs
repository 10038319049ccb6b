using System.Collections;

namespace Brinefang;

/// <summary>Where an invading shark comes from.</summary>
[Pending("no shark invades")]
public class SharkInvaderSpawner : Component;

[Pending("no shark invades")]
public class UIHudSharkInvaders : Component
{
    public void HideFeedback() { }
    public IEnumerator SetupInvader(SharkInvaderSpawner invader) { yield break; }
}
