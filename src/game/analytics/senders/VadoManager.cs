namespace Brinefang;

/// <summary>The backend that collects analytics.</summary>
[Pending("no session is ever opened")]
public static class VadoManager
{
    const string ProfileKey = "Vado.profileId.2020", OldProfileKey = "Vado.profileId";

    public static string VadoProfileID
    {
        get => Preferences.GetText(ProfileKey, Preferences.GetText(OldProfileKey));
        set => Preferences.Set(ProfileKey, value);
    }
}
