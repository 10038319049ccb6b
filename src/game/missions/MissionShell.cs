/*
 * Lets a shell open its mission once. OnStart finds the mission through the spawner that the shell
 * came from, and both being eaten and being touched end in Open, where the taken flag stops a
 * second go.
 */
namespace Brinefang;

/// <summary>A shell that opens a mission for the shark that touches it, eats it or draws it in.</summary>
public sealed class MissionShell : Component
{
    bool taken;

    public NewMission? MissionToUnlock { get; private set; }

    protected override void OnStart()
    {
        if (Get<SpawnedObject>() is { } link && link.spawner is var spawner && spawner && spawner.Get<MissionShellData>() is { } data)
            MissionToUnlock = data.missionToUnlock;
        if (Get<Edible>() is { } edible) edible.OnEdibleKilled += _ => Open();
    }

    protected override void OnTriggerEnter(Collider other)
    {
        if (taken || other.Object.Tag != "Player" || GameLogic.ms_player is not { isDead: false }) return;
        // Open comes before KillObject, so that if the kill raises OnEdibleKilled, taken is
        // already set and that Open returns at once.
        Open();
        App.ms_spawnerManager.KillObject(Object, onlyCulled: false);
    }

    void Open()
    {
        if (taken) return;
        taken = true;
        Signals.PlayAt(Transform.Position, SoundPlayer.SoundEffect.sfx_MissionShellTouch);
        // Without a mission the shell is spent too, with its sound but no message.
        if (MissionToUnlock is not { Status: MissionStatus.eUnavailable }) return;   // it has opened meanwhile
        MissionToUnlock.SetAvailable();
        if (UIHudManager.Instance && UIHudManager.Instance.m_missionVisualiser is var display && display) display.Capture(Object);
        Signals.Show(Localization.Get("IG_TEXTPULSE_MISSION"), Signals.Tone.mission, ScreenMessage.EPresetStyle.InfoBlink);
    }
}
