namespace Keel;

/// <summary>Keys or buttons of one device. Each changes at most once in a logic frame, so that no press is lost.</summary>
sealed class Switches(int count)
{
    readonly bool[] held = new bool[count];
    readonly int[] changedIn = new int[count];
    readonly bool[] claimed = new bool[count];

    public bool Held(int index) => held[index];
    /// <summary>Held, and nobody claimed it when it went down.</summary>
    public bool HeldFreely(int index) => held[index] && !claimed[index];

    public bool Pressed(int index) => held[index] && changedIn[index] == Input.Sampling;
    public bool Released(int index) => !held[index] && changedIn[index] == Input.Sampling;

    /// <summary>False when it has changed in this frame already: try again in the next one.</summary>
    public bool Turn(int index, bool down)
    {
        if (held[index] == down) return true;
        if (changedIn[index] == Input.Sampling) return false;
        held[index] = down;
        claimed[index] = false;
        changedIn[index] = Input.Sampling;
        return true;
    }

    /// <summary>What went down in this frame belongs to somebody until it comes up.</summary>
    public void ClaimPressed()
    {
        for (var i = 0; i < held.Length; i++)
            if (Pressed(i)) claimed[i] = true;
    }

    public bool AnyPressed()
    {
        for (var i = 0; i < held.Length; i++)
            if (Pressed(i)) return true;
        return false;
    }
}
