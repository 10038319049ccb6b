/*
 * Answers which kind of shark the player is, for rules that differ between kinds, such as
 * gold-rush powers and missiles. The kinds are compared with SharkType at each call, so the
 * answers follow it and can't go stale.
 */
namespace Brinefang;

// Sharks with rules of their own.
public partial class Player
{
    /// <summary>
    /// Stored rather than compared, so code in Player has to set it; it is false until then.
    /// </summary>
    public bool IsMegaShark { get; private set; }
    public bool IsMegalodon => SharkType == SharkType.megalodon;
    public bool IsAlien => SharkType == SharkType.alien;
    public bool IsMosasaur => SharkType == SharkType.mosasaur;
    public bool IsXeno => SharkType == SharkType.xeno;
    public bool IsPyro => SharkType == SharkType.pyro;
    public bool IsMoby => SharkType == SharkType.moby;
    public bool IsGhostShark => SharkType == SharkType.ghost;
    public bool IsDino => SharkType == SharkType.dino;
    public bool IsNessie => SharkType == SharkType.nessie;
    public bool IsSharkjira => SharkType == SharkType.sharkjira;
    public bool IsAbysshark => SharkType == SharkType.abysshark;
    public bool IsKraken => SharkType == SharkType.kraken;
    public bool IsLuminite => SharkType == SharkType.luminite;
    public bool IsHammerheadEvolved => SharkType == SharkType.hammerheadEvolved;
    public bool IsRobo => SharkType == SharkType.robo;
    public bool IsTigerEvolved => SharkType == SharkType.tigerEvolved;
    public bool IsMosasaurEvolved => SharkType == SharkType.mosasaurEvolved;
    public bool IsSharkjiraEvolved => SharkType == SharkType.sharkjiraEvolved;
    public bool IsXenoEvolved => SharkType == SharkType.xenoEvolved;
    public bool IsAbyssharkEvolved => SharkType == SharkType.abyssharkEvolved;
    public bool IsBehemoth => SharkType == SharkType.behemoth;
    public bool IsViking => SharkType == SharkType.viking;

    /// <summary>
    /// The basic and evolved forms are separate SharkType values, and IsSharkjira is false for the
    /// evolved one. Rules for both need this property or the one below.
    /// </summary>
    bool IsAnySharkjira => IsSharkjira || IsSharkjiraEvolved;
    bool IsAnyAbysshark => IsAbysshark || IsAbyssharkEvolved;
}
