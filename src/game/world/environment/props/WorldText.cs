namespace Brinefang;

/// <summary>Short texts at a place in the sea: what a gate says, how often a ball was touched.</summary>
static class WorldText
{
    static readonly Vector3 Drift = new(0, 0.001f, 0);

    public static void Show(string text, Vector3 place)
    {
        var messages = UIHudManager.ScreenMessage;
        if (messages) messages.ShowMessage(ScreenMessage.EPresetStyle.Floating, text, messages.m_defaultColor, messages.m_defaultMaterial, Drift, place);
    }
}
