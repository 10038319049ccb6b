namespace Brinefang;

/// <summary>The game's name, its version and who made it; stands above the credits.</summary>
public sealed class InfoAboutView : Component
{
    public RichLabel m_versionText = null!;

    protected override void OnCreate() =>
        m_versionText.Text = $"v{VelkNativeBinding.GetBundleVersion()}{RixTool.VersionSuffix} ({VelkAnalytics.AnalyticsState.ToString()[0]})";
}
