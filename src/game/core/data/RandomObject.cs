namespace Brinefang;

/// <summary>A value and how often it is drawn compared with others.</summary>
public class OddsValue<T>
{
    public T v = default!;
    public int odds;

    public T Value => v;
    public int Odds => odds;
}

public class OddsInt : OddsValue<int>;
public class OddsString : OddsValue<string>;

/// <summary>Draws from authored values by their odds.</summary>
public class RandomObject<T, D> where D : OddsValue<T>
{
    /// <summary>Whether an entry takes part.</summary>
    public delegate bool InclusivePredicate(D entry);

    public D[] oddsValues = [];

    public IReadOnlyList<T> allValues => Array.ConvertAll(oddsValues, entry => entry.v);

    /// <summary>`invalid` when there is nothing to draw.</summary>
    public virtual T random(T invalid, InclusivePredicate? predicate = null)
    {
        var candidates = predicate is null ? oddsValues : Array.FindAll(oddsValues, entry => predicate(entry));
        var total = candidates.Sum(entry => entry.odds);
        if (total == 0) return invalid;

        var drawn = Util.RandRange(1, total);
        foreach (var candidate in candidates)
            if ((drawn -= candidate.odds) <= 0) return candidate.v;
        return invalid;
    }
}

public class RandomInt : RandomObject<int, OddsInt>;
public class RandomString : RandomObject<string, OddsString>;

public class KeyValue<TKey, TValue>
{
    public TKey key = default!;
    public TValue value = default!;
}

public class StringInt : KeyValue<string, int>;

/// <summary>Goes round a number of items, or jumps among them.</summary>
public class RixIndexGenerator(int amount)
{
    readonly int maxIndex = Math.Max(0, amount);

    public int curIndex { get; private set; }

    public int random() => curIndex = Rng.Range(0, maxIndex);

    /// <summary>Each reading goes one on.</summary>
    public int next => curIndex = curIndex + 1 == maxIndex ? 0 : curIndex + 1;
}
