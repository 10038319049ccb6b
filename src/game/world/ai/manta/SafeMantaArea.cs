namespace Brinefang;

/// <summary>Where lost mantas are safe.</summary>
public sealed class SafeMantaArea : Component
{
    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Object.Tag != "Manta" || other.Object.Get<AIManta>() is not { } manta) return;
        manta.SetStateGoSafeZone(Get<BoxCollider>()!.Bounds);
        GameTriggersManager.BroadCast("SavedFriend", manta.m_mantaID);
    }
}
