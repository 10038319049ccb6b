using System.Collections;

namespace Brinefang;

/// <summary>Base of requests that a routine waits for.</summary>
public abstract class NetProtocol(string protocol)
{
    public enum EState { Init, Start, Success, Fail }

    protected string protocol { get; } = protocol;
    public EState State { get; protected set; }

    /// <summary>The answer sets the state.</summary>
    protected abstract void sendRequest();

    /// <summary>Whoever comes while a request is under way waits for the same answer.</summary>
    public IEnumerator running()
    {
        if (State != EState.Start)
        {
            State = EState.Start;
            sendRequest();
        }
        while (State == EState.Start) yield return null;
    }
}
