/*
 * Plays three sharks in turn, each with a squad of four babies, and turns what the babies did into
 * two readings per shark. Hunt starts a run with a computer hunter and steps the engine itself
 * until the game time is over. Once the run has babies, it wraps each in a Watched, whose kills
 * come from an event and whose time away comes from one Watch call per step. Take then looks at
 * the weakest baby for kills and the worst one for absence.
 */
namespace Brinefang.Bench;

/// <summary>Two minutes of play with a full squad: does each baby hunt, and does it stay in sight?</summary>
public sealed class Babies : Measure
{
    const float Seconds = 120;
    const string Slots = "Shark Signal Upgrade1,Shark Signal Upgrade2,Shark Signal Upgrade3";

    public override string Name => "babies";

    public override IEnumerable<Reading> Take()
    {
        foreach (var (shark, squad) in new[]
        {
            (SharkType.reef, "Baby Reef,Baby Ball,Baby Narwhal,Baby Seal"),
            (SharkType.tiger, "Baby Ice,Baby Bunny,Baby Pirate,Baby Mako"),
            (SharkType.megalodon, "Baby Reef,Baby Robo,Baby Wobbit,Baby Veilblades"),
        })
        {
            var babies = Hunt(shark, squad);
            foreach (var baby in babies) Console.WriteLine($"{shark}: {baby.Name} made {baby.Kills} kills and was away for {baby.LongestAway:0.0} s at most");
            // Reports what is missing, so zero is the best value: a laziest baby with 3 kills
            // gives 2, one with 5 or 9 gives 0.
            yield return new($"{shark}: kills that its laziest baby lacks", Math.Max(5 - babies.Min(static baby => baby.Kills), 0), 0, "");
            yield return new($"{shark}: seconds that a baby is out of view", babies.Max(static baby => baby.LongestAway), 5, "s");
        }
    }

    sealed record Watched(BabyShark Baby, string Name)
    {
        public int Kills;
        public float Away, LongestAway;

        /// <summary>On land or in the air the shark is alone.</summary>
        public void Watch(Player shark)
        {
            var isAway = Baby && !shark.isDead && shark.Steering.IsUnderWater && !CameraView.screenWorldBoundsFast.Contains(Baby.position);
            // An absence counts only while unbroken. Away for 2 s, back for one step and away for
            // 3 s leaves a longest time of 3, not 5.
            Away = isAway ? Away + Clock.Delta : 0;
            LongestAway = MathF.Max(LongestAway, Away);
        }
    }

    static List<Watched> Hunt(SharkType shark, string squad)
    {
        Reset();
        Rng.Seed(4);
        Scenes.Load("Splash");
        QuickStart.Play(shark, $"{Slots},{squad}");
        Hunter.Start();
        var babies = new List<Watched>();
        while (GameLogic.GameTime < Seconds)
        {
            Engine.Step();
            if (!GameLogic.ms_player) continue;
            // Lifts low health to 50 after each step and leaves higher health alone. The loop ends
            // by game time and has no exit for a death.
            GameLogic.ms_player.healthPower = MathF.Max(GameLogic.ms_player.healthPower, 50);
            // The babies are taken up once, in the first step that finds some. Later steps reuse
            // these records, so counts and times run through to the end.
            if (babies.Count == 0)
                foreach (var baby in GameLogic.ms_babySharks ?? [])
                {
                    var watched = new Watched(baby, baby.Name);
                    baby.Killed += () => watched.Kills++;
                    babies.Add(watched);
                }
            babies.ForEach(static one => one.Watch(GameLogic.ms_player));
        }
        return babies;
    }
}
