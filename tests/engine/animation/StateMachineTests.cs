/*
 * Drives a state machine read from a content file through a whole round of states, by triggers,
 * set values and elapsed time. The Entered event and the Popup component record what happened, so
 * that both order and side effects are checked. A second test misspells a target and expects the
 * mistake to be reported while loading.
 */
namespace Keel.Tests;

public class StateMachineTests : ContentTest
{
    sealed class Popup : Component
    {
        public int opened;
        void OnOpened() => opened++;
    }

    /// <summary>
    /// Hidden comes first and is the starting state. All conditions in a list must hold, and a way
    /// without conditions is taken when its state's time is over.
    /// </summary>
    const string Machine = """
        {
          "components": [
            { "type": "Popup" },
            {
              "type": "StateMachine",
              "States": [
                { "Name": "Hidden", "Next": [{ "To": "Opening", "When": "Open" }] },
                { "Name": "Opening", "Seconds": 0.5, "Next": [{ "To": "Idle", "Fade": 0.1 }] },
                { "Name": "Idle", "Enter": ["OnOpened"], "Next": [{ "To": "Burst", "When": ["Burst", "Power>2"] }] },
                { "Name": "Burst", "Seconds": 0.2, "Next": [{ "To": "Idle", "When": ["!Burst"], "AtEnd": true }] }
              ],
              "FromAny": [{ "To": "Hidden", "When": ["Close"] }]
            }
          ]
        }
        """;

    [Fact]
    public void States_follow_each_other_by_triggers_values_and_the_end_of_clips()
    {
        Write("Popup.json", Machine);
        var popup = Content.Load<SceneObject>("Popup")!.Instantiate();
        var machine = popup.Get<StateMachine>()!;
        var seen = new List<string>();
        machine.Entered += seen.Add;

        Step(60);
        Assert.Equal("Hidden", machine.Current);
        machine.Trigger("Open");
        Step();
        Assert.Equal("Opening", machine.Current);
        // Opening lasts 30 frames. Idle has then just been entered, so its fade of 0.1 s, six
        // frames, is still running.
        Step(30);
        Assert.Equal(("Idle", true, 1), (machine.Current, machine.InTransition, popup.Get<Popup>()!.opened));

        // Not enough alone, since the way to Burst also asks for a Power above 2.
        machine.Set("Burst", true);
        Step(10);
        Assert.Equal(("Idle", false), (machine.Current, machine.InTransition));
        machine.Set("Power", 3);
        // Far beyond the 0.2 s of Burst, but the way back also needs "!Burst", so the machine
        // stays until that is cleared.
        Step(30);
        machine.Set("Burst", false);
        Step();
        Assert.Equal("Idle", machine.Current);

        machine.Trigger("Close");
        Step(20);
        Assert.Equal("Hidden", machine.Current);   // "Open" was used up
        Assert.Equal(["Opening", "Idle", "Burst", "Idle", "Hidden"], seen);
    }

    [Fact]
    public void A_way_to_nowhere_is_found_when_the_table_is_read()
    {
        Write("Popup.json", Machine.Replace("\"To\": \"Burst\"", "\"To\": \"Brust\""));
        Assert.Equal(["content/Popup.json:4: no state is called \"Brust\"; did you mean \"Burst\"?"], MistakesOf(() => Content.Load<SceneObject>("Popup")));
    }
}
