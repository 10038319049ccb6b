namespace Brinefang;

/// <summary>What a login has told of the player: whether they have given their real name, and how old they are. Nothing of it is kept.</summary>
public abstract class AutonymInfo : Component
{
    const int Grown = 18;

    public bool IsAutonym { get; protected set; }
    public bool IsAdult { get; protected set; }
    public int Age { get; protected set; }

    /// <summary>Calls back once, however it ended.</summary>
    public abstract void login(Action callback, bool silent);

    protected void Forget() => (IsAutonym, IsAdult, Age) = (false, false, 0);
    protected void setAge(int age) => (IsAutonym, IsAdult, Age) = (true, age >= Grown, age);
}
