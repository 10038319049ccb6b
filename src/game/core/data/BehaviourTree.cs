namespace Brinefang;

/// <summary>
/// A behaviour tree whose nodes keep nothing: the data travels down, and comes back changed only from where it succeeds.
/// </summary>
public static class StatelessBehaviourTree
{
    public abstract class SBTNode<T>
    {
        protected abstract bool RunInternal(ref T data);

        /// <summary>Leaves the data as it was when it fails. An error is reported and counts as failure.</summary>
        public bool Run(ref T data)
        {
            var copy = data;
            try
            {
                if (!RunInternal(ref copy)) return false;
            }
            catch (Exception e)
            {
                VelkLogger.LogError($"BTNode {this} failed with exception: {e}");
                return false;
            }
            data = copy;
            return true;
        }
    }

    /// <summary>All children in order; the first failure ends it.</summary>
    public class Sequence<T>(params SBTNode<T>[] m_children) : SBTNode<T>
    {
        protected override bool RunInternal(ref T data)
        {
            foreach (var child in m_children)
                if (!child.Run(ref data)) return false;
            return true;
        }
    }

    /// <summary>The first child whose result the validator accepts.</summary>
    public class FirstValidatedSelector<T>(SBTNode<T> m_validator, params SBTNode<T>[] m_children) : SBTNode<T>
    {
        protected override bool RunInternal(ref T data)
        {
            foreach (var child in m_children)
                if (new Sequence<T>(child, m_validator).Run(ref data)) return true;
            return false;
        }
    }

    /// <summary>The last such child; all are tried, each with the data that came in.</summary>
    public class LastValidatedSelector<T>(SBTNode<T> m_validator, params SBTNode<T>[] m_children) : SBTNode<T>
    {
        protected override bool RunInternal(ref T data)
        {
            var (incoming, found) = (data, false);
            foreach (var child in m_children)
            {
                var tried = incoming;
                if (!new Sequence<T>(child, m_validator).Run(ref tried)) continue;
                (data, found) = (tried, true);
            }
            return found;
        }
    }

    /// <summary>Repeats its children until one fails, which is its failure; -1 times succeeds at once.</summary>
    public class Repeater<T>(int m_numTimes, params SBTNode<T>[] m_children) : SBTNode<T>
    {
        protected override bool RunInternal(ref T data)
        {
            if (m_children.Length == 0) return false;
            if (m_numTimes == -1) return true;
            var pass = new Sequence<T>(m_children);
            while (pass.Run(ref data)) { }
            return false;
        }
    }

    public class Conditional<T>(Func<T, bool> m_condition) : SBTNode<T>
    {
        protected override bool RunInternal(ref T data) => m_condition(data);
    }

    public class SuccessNode<T> : SBTNode<T>
    {
        protected override bool RunInternal(ref T data) => true;
    }
}
