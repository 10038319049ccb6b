namespace Brinefang;

/// <summary>Leads to a survey on the web, which knows the player by their number in analytics. Nobody asks for it in this edition.</summary>
public sealed class RixSurvey : Component
{
    const string Page = "jfe/form/SV_0qStJNYGyBMW5z7?UID={0}&GAME=BRINCN";

    protected override void OnCreate() => setActiveChildren(false);

    public void showButton() => setActiveChildren(true);

    void setActiveChildren(bool active)
    {
        foreach (var child in Object.Children) child.SetActive(active);
    }

    public void showSurvey()
    {
        Object.SetActive(false);
        RixTracking.survey();
        if (ServerAddresses.Instance.Surveys is var host && host.StartsWith("https://", StringComparison.OrdinalIgnoreCase))
            Device.OpenAddress($"{host.TrimEnd('/')}/{string.Format(Page, Uri.EscapeDataString(VadoManager.VadoProfileID))}");
    }
}
