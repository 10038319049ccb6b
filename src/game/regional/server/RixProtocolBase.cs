using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>Base of requests that several may wait for: the first answer is for all of them.</summary>
public abstract class RixProtocolBase(string protocolType)
{
    protected string protocolType { get; } = protocolType;

    public event RixConnectionManager.ResponseCallBack? callbacks;

    protected virtual void onResponse(Record? request, Record? response)
    {
        var waiting = callbacks;
        callbacks = null;
        waiting?.Invoke(request, response);
    }
}
