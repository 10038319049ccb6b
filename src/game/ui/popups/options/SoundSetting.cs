namespace Brinefang;

/// <summary>All sound on or off, as every screen with such a switch does it.</summary>
static class SoundSetting
{
    const float SaveDelay = 0.2f;   // seconds of game time: a paused run saves when it goes on

    public static void Flip(OptionSwitch shown)
    {
        var player = King._Instance._SoundPlayer;
        player.IsSoundMuted = !player.IsSoundMuted;
        shown.IsOn = !player.IsSoundMuted;
        King.Wait(SaveDelay, static () => King.SaveGame(false), ignoreTimescale: false);
    }
}
