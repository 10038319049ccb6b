namespace Brinefang;

/// <summary>Every shark that can be played; the numbers index the catalogue and stand in saves.</summary>
public enum SharkType
{
    none = -1, reef, mako, hammerhead, tiger, greatWhite, megalodon, horror, ice, robo, alien, mosasaur, xeno, pyro,
    box, narwhal, moby, ghost, dino, sharkeleon, wereshark, nessie, sharkjira, abysshark, kraken, luminite,
    hammerheadEvolved, mosasaurEvolved, sharkjiraEvolved, tigerEvolved, xenoEvolved, abyssharkEvolved, behemoth,
    viking, cookieCutter,
}
