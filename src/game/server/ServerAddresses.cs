namespace Brinefang;

/// <summary>Where the servers are. Where nothing is set, the game answers itself.</summary>
public sealed partial class ServerAddresses : Asset
{
    const string Settings = "JsonConfig/servers";

    /// <summary>Like "https://users.example.org:3000"; that of the events ends with the path of this game.</summary>
    public string Users = "", Events = "", Configuration = "", CloudStorage = "";

    /// <summary>
    /// The regional edition's: players and duels, live switches, the log, real names,
    /// when sibling games are promoted. Only https; without a path.
    /// </summary>
    public string Regional = "", RegionalEvents = "", RegionalLog = "", RegionalPayments = "", RealNames = "", Promotions = "";

    /// <summary>Of the maker's accounts, which exchanges codes. Only https; without it nothing is sent.</summary>
    public string Accounts = "";

    /// <summary>What parents can do for their children. Only https; without it nothing leads there.</summary>
    public string ParentsPage = "";

    /// <summary>Where players can ask for help, and the site with the legal pages. Only https; without them the game has pages of its own.</summary>
    public string Support = "", LegalPages = "";

    /// <summary>Of the service that asks players. Only https.</summary>
    public string Surveys = "";

    /// <summary>The page of the maker's other games. Only https.</summary>
    public string SiblingGames = "";

    /// <summary>Of the news, and by which names it knows this game. Only https.</summary>
    public string News = "", NewsSpace = "", NewsApplication = "";

    /// <summary>What the regional servers share with the game; 4 and 3 letters. The stand-in is content with any.</summary>
    public string AuthSalt = "", SignatureSalt = "";

    /// <summary>The service that collects error lines, and the token that it knows the game by. Without them nothing is sent.</summary>
    public string LogHost = "", LogToken = "";
    public int LogPort = 80;

    /// <summary>Where single events go, and what signs them. Only https; without it nothing is sent.</summary>
    public string UserEvents = "", UserEventsSecret = "";

    public bool AnySet => (Users + Events + Configuration + CloudStorage + Regional + RegionalEvents + RegionalLog + RealNames + Promotions) != "";

    public static ServerAddresses Instance => Content.Load<ServerAddresses>(Settings) ?? new();

    [PerSession] static partial bool UnsafeIsLogged { get; set; }

    /// <summary>With a slash at its end; the stand-in's where `address` is empty. Null for one that isn't safe.</summary>
    public static string? OfRegional(string address)
    {
        if (address == "") return RegionalServer.Base;
        if (address.StartsWith("https://", StringComparison.OrdinalIgnoreCase)) return address.TrimEnd('/') + '/';
        if (!UnsafeIsLogged) Log.Error("The address of a regional server doesn't begin with https: it is not asked");
        UnsafeIsLogged = true;
        return null;
    }
}
