namespace Brinefang;

/// <summary>Enemies' guns come in six strengths, one for each of the first sharks. All larger ones meet the last.</summary>
static class ShotStrength
{
    public static T For<T>(SharkType shark, T reef, T mako, T hammerhead, T tiger, T greatWhite, T megalodon) => shark switch
    {
        SharkType.reef => reef,
        SharkType.mako => mako,
        SharkType.hammerhead => hammerhead,
        SharkType.tiger => tiger,
        SharkType.greatWhite => greatWhite,
        _ => megalodon,
    };
}
