/*
 * Hands a tagged manta that enters the trigger this object's box as its swimming bounds, then
 * broadcasts the rescue with its ID.
 */
namespace Brinefang;

/// <summary>Where lost mantas are safe.</summary>
public sealed class SafeMantaArea : Component
{
    /// <summary>Around one that has come home.</summary>
    public ParticleSystem? m_joy;

    protected override void OnTriggerEnter(Collider other)
    {
        if (other.Object.Tag != "Manta" || other.Object.Get<AIManta>() is not { } manta) return;
        // The object needs a BoxCollider, whose bounds limit where the manta roams.
        manta.SetStateGoSafeZone(Get<BoxCollider>()!.Bounds);
        if (m_joy)
        {
            m_joy.Transform.Position = manta.Transform.Position;
            m_joy.Play();
        }
        GameTriggersManager.BroadCast("SavedFriend", manta.m_mantaID);
    }
}
