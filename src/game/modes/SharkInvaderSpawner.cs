/*
 * Lets callers name an invader and its display, though nothing is shown and SetupInvader ends at
 * its first step.
 */
using System.Collections;

namespace Brinefang;

/// <summary>Where an invading shark comes from.</summary>
[Pending("no shark invades")]
public partial class SharkInvaderSpawner : Component;

[Pending("no shark invades")]
public partial class UIHudSharkInvaders : Component
{
    public void HideFeedback() { }
    public IEnumerator SetupInvader(SharkInvaderSpawner invader) { yield break; }
}
