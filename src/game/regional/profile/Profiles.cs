/*
 * Answers the commands that look up, register, rename or give a new icon to a player, whose
 * account is the call's first parameter. Each finds its profile in Kept, and those that write
 * share Change, which checks all input before it touches the profile. Refusals are returned as
 * records, not thrown.
 */
using System.Globalization;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang;

/// <summary>Names and faces of players, by their accounts.</summary>
public sealed class Profiles : ServerSubject<Dictionary<string, Profiles.Profile>>
{
    public sealed class Profile
    {
        public string name = "", icon = "1", platform = "0";
    }

    const int NoSuchUser = 11, BadName = 12, BadIcon = 13, HighestIcon = 30;

    public override IEnumerable<ServerCommand> Commands =>
    [
        new(HttpVerb.Get, RixProtocol.REGISTER, call => Find(call) is { } known ? Yes(Tell(known)) : Unknown),
        new(HttpVerb.Post, RixProtocol.REGISTER, Register),
        new(HttpVerb.Post, RixProtocol.RENAME, call => Change(call, Find(call), takesName: true)),
        new(HttpVerb.Post, RixProtocol.SETICON, call => Change(call, Find(call), takesName: false)),
    ];

    static Record Unknown => new(No("no such user", NoSuchUser)) { ["data"] = new Record() };

    Profile? Find(ServerCall call) => Kept.GetValueOrDefault(call.Parameters.ElementAtOrDefault(0) ?? "");

    Record Register(ServerCall call)
    {
        // Registering a known account changes its profile in place; a new one enters Kept only
        // after Change has accepted it.
        var profile = Find(call) ?? new();
        var answer = call.Parameters.Count == 0 ? Unknown : Change(call, profile, takesName: true);
        if (!answer.ContainsKey("err")) Kept[call.Parameters[0]] = profile;
        return answer;
    }

    static Record Tell(Profile profile) => new() { ["name"] = profile.name, ["icon"] = profile.icon, ["platform"] = profile.platform };

    static Record Change(ServerCall call, Profile? profile, bool takesName)
    {
        if (profile is null) return Unknown;
        var (name, icon) = (call.Body.GetValueOrDefault("name") as string ?? "", call.Body.GetValueOrDefault("icon") as string);
        // A name that Cut would alter is refused, not shortened.
        if (takesName && (name == "" || name != NameRules.Cut(name))) return No("bad name", BadName);
        // Renaming needs a valid icon, too. NumberStyles.None takes digits only: "1" and "30"
        // pass, while "0", "31", "+5", " 5" and a missing icon fail.
        if (!int.TryParse(icon, NumberStyles.None, CultureInfo.InvariantCulture, out var number) || number is < 1 or > HighestIcon)
            return No("bad icon", BadIcon);
        if (takesName) profile.name = name;
        (profile.icon, profile.platform) = (icon, call.Body.GetValueOrDefault("platform") as string ?? profile.platform);
        return Yes(Tell(profile));
    }
}
