using System.Collections;

namespace Brinefang;

/// <summary>From the first frame to the front end.</summary>
public partial class FlowManager
{
    /// <summary>The video ads start once this is set.</summary>
    public bool mFirstRemoteConfigurationLoaded { get; private set; }

    public IEnumerator LaunchFrontEnd_fromFirstLoading()
    {
        MenuManager.Instance.OpenLoadingSpinner();
        yield return null;
        yield return null;
        LaunchFrontEnd(fromGamePlay: false);
    }
}
