namespace Brinefang;

/// <summary>A value in which several owners have a say. Each sets and takes back only his own.</summary>
public abstract class Say<T>
{
    protected readonly List<(object Owner, T Value)> said = [];

    public T Value { get; private set; }

    protected Say(T without) => Value = without;

    /// <summary>Takes the place of what the same owner said before.</summary>
    public void Set(object owner, T value)
    {
        Forget(owner);
        said.Add((owner, value));
        Value = Together();
    }

    public void TakeBack(object owner)
    {
        Forget(owner);
        Value = Together();
    }

    protected abstract T Together();

    void Forget(object owner)
    {
        for (var i = said.Count - 1; i >= 0; i--)
            if (said[i].Owner == owner) said.RemoveAt(i);
    }
}

/// <summary>The product of all; 1 without any.</summary>
public sealed class Factor() : Say<float>(1)
{
    protected override float Together()
    {
        var product = 1f;
        foreach (var (_, value) in said) product *= value;
        return product;
    }
}

/// <summary>Who spoke last is heard.</summary>
public sealed class LastSay<T>(T without) : Say<T>(without)
{
    readonly T without = without;

    protected override T Together() => said.Count == 0 ? without : said[^1].Value;
}
