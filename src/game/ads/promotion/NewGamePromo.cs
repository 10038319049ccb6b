/*
 * Chooses one promotion and puts it on a main menu button. LoadRemoteConfiguration fills the
 * switches, OnCreate has SetPromo choose and draw, and a press reports the promotion and opens its
 * shop address. The switches and the choice are shared through Now, so a button created again
 * shows the same promotion. How many sessions each one has been shown in is kept in the
 * preferences and limits later choices.
 */
namespace Brinefang;

/// <summary>Advertises another game of the maker on the main menu, in a number of sessions. Switched off in this edition.</summary>
public sealed partial class NewGamePromo : ButtonOnMenu
{
    /// <summary>0 sessions are any number.</summary>
    public sealed class Promo
    {
        public string id = "", texturePath = "", countriesAllowed = "", shopURL = "";
        public PlatformUtils.DeviceType minDeviceType;
        public int maxSessions;
        public bool enabled = true;
    }

    const string Key = "NewGamePromo.";

    public Promo[] m_allPromos = [];
    public Image m_rawImage = null!;
    public SceneObject m_adLabel = null!;

    /// <summary>Of the configuration, for this start of the program.</summary>
    public sealed class Switches
    {
        public bool mEnabled, mShowAdLabel;
        /// <summary>
        /// Separated by commas, the most wanted first.
        /// </summary>
        public string mActivePromosIds = "Saltmaw";
        public RemoteConfigManager? provider;

        /// <summary>What was chosen stays until the end.</summary>
        public Promo? mPromo;
        /// <summary>
        /// Keeps the count at one per session, however often the menu and its button are created.
        /// </summary>
        public bool isCounted;
    }

    [PerSession] public static partial Switches Now { get; }

    public override bool IsShown => Now.mEnabled && Device.Reachable && Now.mPromo is not null;

    protected override void OnCreate()
    {
        base.OnCreate();
        if (Now.mEnabled) SetPromo();
    }

    public static void LoadRemoteConfiguration(RemoteConfigManager provider)
    {
        Now.provider = provider;
        // The inner call supplies the default of the outer one: the newer key wins, then the Biz
        // key, then the present value.
        Now.mEnabled = provider.GetVariableBoolean(Key + "Enabled", provider.GetVariableBoolean("Biz.NewGameButton.Enabled", Now.mEnabled));
        Now.mShowAdLabel = provider.GetVariableBoolean(Key + "ShowAdLabel", Now.mShowAdLabel);
        Now.mActivePromosIds = provider.GetVariableString(Key + "ActivePromosIds", Now.mActivePromosIds);
        var country = CountryLocator.Instance.mCountry;
        // Without a known country this only starts the search, and the list by country is not
        // applied in this call. With one, the first key that contains it wins, whatever the case,
        // so a key DE,AT serves at. No match keeps the general list.
        if (country == "") CountryLocator.FindCountry(discardCachedCountry: false, static (_, _) => { });
        else if (provider.GetVariableObject(Key + "ActivePromosIdsByCountry", null) is Dictionary<string, object?> byCountry)
            Now.mActivePromosIds = byCountry.FirstOrDefault(one => one.Key.Contains(country, StringComparison.OrdinalIgnoreCase)).Value as string
                ?? Now.mActivePromosIds;
    }

    /// <summary>The first that is for this player; when all were seen often enough, they begin again.</summary>
    public void SetPromo()
    {
        // Holds back only the first choice. Once there is one, the method goes on, since a new
        // button still needs its picture.
        if (Now.mPromo is null && (PlatformUtils.Instance.IsConsole || Counters.m_GameLoopCount == 0)) return;
        // The order of the ids decides, not that of m_allPromos: if the first id has used up its
        // sessions, the next one that fits is taken. When none fits the field stays null, and a
        // later call searches again.
        Now.mPromo ??= Now.mActivePromosIds.Split(',', StringSplitOptions.TrimEntries)
            .Select(id => Array.Find(m_allPromos, promo => promo.id == id && IsForPlayer(promo))).FirstOrDefault(static promo => promo is not null);
        if (Now.mPromo is not { } chosen)
        {
            // Runs whenever nothing fitted, whatever the reason. This call still shows nothing;
            // the counts at 0 matter from the next search on.
            foreach (var promo in m_allPromos) Preferences.Set(SessionsOf(promo), 0);
            return;
        }
        m_rawImage.Sprite = Content.Load<Sprite>(chosen.texturePath);
        m_adLabel.SetActive(Now.mShowAdLabel);
        if (!Now.isCounted) Preferences.Set(SessionsOf(chosen), Preferences.GetInt(SessionsOf(chosen)) + 1);
        Now.isCounted = true;
    }

    static string SessionsOf(Promo promo) => $"{Key}{promo.id}.sessions";

    /// <summary>
    /// Values of the configuration go before those of the promotion, which serve as defaults and
    /// also stand in when no provider has been loaded.
    /// </summary>
    static bool IsForPlayer(Promo promo)
    {
        var (key, country) = (Key + promo.id, CountryLocator.Instance.mCountry);
        var countries = Now.provider?.GetVariableString(key + ".CountriesAllowed", promo.countriesAllowed) ?? promo.countriesAllowed;
        var device = MyUtils.ParseEnum(Now.provider?.GetVariableString(key + ".MinDeviceType", "") ?? "", promo.minDeviceType);
        var sessions = Now.provider?.GetVariableInt(key + ".MaxSessions", promo.maxSessions) ?? promo.maxSessions;
        // With a limit of 3, the counts 0, 1 and 2 pass and 3 does not, which makes three
        // sessions. An empty list of countries admits everyone, but a player whose country is
        // unknown gets only promotions without a list.
        return promo.enabled && PlatformUtils.Instance.m_deviceType >= device && (sessions <= 0 || Preferences.GetInt(SessionsOf(promo)) < sessions) &&
            (countries == "" || (country != "" && countries.Contains(country, StringComparison.OrdinalIgnoreCase)));
    }

    protected override void Open()
    {
        if (Now.mPromo is not { } promo) return;
        VelkAnalytics.ReportNewGameButtonClicked(promo.id);
        SiblingGames.Open(promo.shopURL);
    }

    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> Words { get; } = new Dictionary<string, Action>
    {
        ["show NewGame"] = static () =>
        {
            // SetPromo refuses to choose while this count is 0, so it is raised before the menu
            // opens.
            Counters.m_GameLoopCount = Math.Max(Counters.m_GameLoopCount, 1);
            (Now.mEnabled, Now.mShowAdLabel) = (true, true);
            MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
        },
    };
}
