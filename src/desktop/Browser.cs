using System.ComponentModel;
using System.Diagnostics;

namespace Brinefang.Desktop;

/// <summary>Shows pages of the web in the player's own browser, and opens nothing else: addresses come from outside.</summary>
static class Browser
{
    public static void Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page) || (page.Scheme != Uri.UriSchemeHttp && page.Scheme != Uri.UriSchemeHttps))
        {
            Log.Warning($"\"{address}\" is no page of the web");
            return;
        }
        try { Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true })?.Dispose(); }
        catch (Win32Exception e) { Log.Warning($"No browser shows {page}: {e.Message}"); }
    }
}
