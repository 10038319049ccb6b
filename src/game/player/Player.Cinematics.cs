namespace Brinefang;

public partial class Player
{
    public bool isInCinematic => cinematicState != CinematicState.none || !SharkCanMove;
    public void PrepareEnterCinematic() { }
    public void PrepareExitCinematic() { }
    public bool CanEnterPortal() => false;
    public void OnPortalEnter(Portal p) { }
    public void OnPortalExit(Portal p) { }
    public void OnPortalAllowFasterMovement() { }
    public void CheckStruggleEscape(float linearSpeed, float desiredPitch) { }
}
