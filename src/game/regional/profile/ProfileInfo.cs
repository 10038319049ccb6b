namespace Brinefang;

/// <summary>A card with a player's head and name.</summary>
[Pending("it shows nobody")]
public class ProfileInfo : Component
{
    /// <summary>Nobody is known yet: faces come and go.</summary>
    public void reset() { }

    /// <summary>Without a level of -1 the head has its frame, and its bonus stands below.</summary>
    public void set(string nickname, string picture, int avatarLevel, int propertyIndex, int propertyLevel) { }
}
