namespace Brinefang;

/// <summary>What a run was like, ten seconds at a time: whether there was food and danger, and how the shark did.</summary>
public sealed class HuntDiary
{
    const float Interval = 10;   // seconds
    const float Skin = 0.3f;     // units that crabs and their like may be off the ground

    /// <param name="Food">Most creatures in sight at once that the shark could eat.</param>
    /// <param name="Danger">Most in sight at once that it could not.</param>
    /// <param name="Attackers">Most in sight at once that come after the shark, eatable or not.</param>
    /// <param name="Bites">How often somebody hurt the shark.</param>
    /// <param name="Powers">How often it used the power of its button.</param>
    /// <param name="InRock">Most living creatures at once whose middle lay well within the ground.</param>
    public readonly record struct Page(
        float Time, string Place, Vector2 At, float Health, float Growth, int Score, int Eaten,
        int Food, int Danger, int Attackers, int Bites, int Creatures, int InRock, int Powers)
    {
        public override string ToString() =>
            $"{Time,4:0} s  {Place,-10} {At.X,5:0} {At.Y,5:0}  health {Health,4:0%}  growth {Growth:0.000}  score {Score,7}  eaten {Eaten,4}  " +
            $"food {Food,3}  danger {Danger,2}  attackers {Attackers,2}  bites {Bites,2}  creatures {Creatures,3}  in rock {InRock}  powers {Powers}";
    }

    readonly List<Page> pages = [];
    int looks, lonely;
    Page now;

    public IReadOnlyList<Page> Pages => pages;

    /// <summary>Of all moments in the water, those with at most one creature in the picture.</summary>
    public float LonelyShare => (float)lonely / Math.Max(looks, 1);

    public void NoteBite() => now = now with { Bites = now.Bites + 1 };

    public void NotePower() => now = now with { Powers = now.Powers + 1 };

    /// <summary>Called several times a second.</summary>
    public void Note(List<Edible> living, SeaMap map)
    {
        int food = 0, danger = 0, attackers = 0, inRock = 0, seen = 0;
        foreach (var one in living)
        {
            if (!one.isDying && CameraView.screenWorldBoundsFast.Contains(one.position)) seen++;
            if (Hunter.IsFood(one)) food++;
            if (Hunter.IsDanger(one)) danger++;
            if (Hunter.IsNear(one) && Hunter.Attacks(one)) attackers++;
            if (!one.isDying && MathF.Abs(one.position.Z) < 2 && map.Clearance(one.position.X, one.position.Y) < -Skin) inRock++;
        }
        if (GameLogic.ms_player.position.Y < GameLogic.WaterHeight)
        {
            looks++;
            if (seen <= 1) lonely++;
        }
        now = now with
        {
            Food = Math.Max(now.Food, food),
            Danger = Math.Max(now.Danger, danger),
            Attackers = Math.Max(now.Attackers, attackers),
            Creatures = Math.Max(now.Creatures, living.Count),
            InRock = Math.Max(now.InRock, inRock),
        };
        if (GameLogic.GameTime >= now.Time + Interval || GameLogic.GameTime < now.Time) TurnPage(map);
    }

    void TurnPage(SeaMap map)
    {
        var shark = GameLogic.ms_player;
        var at = shark.Transform.Position.AsVector2();
        var page = now with
        {
            Time = GameLogic.GameTime,
            Place = map.PlaceAt(at.X, at.Y).name,
            At = at,
            Health = shark.healthPower / shark.healthPowerMax,
            Growth = shark.Growth.growthFactor,
            Score = GameLogic.playerScore,
            Eaten = GameLogic.numEats,
        };
        pages.Add(page);
        Log.Info(page.ToString());
        now = new Page { Time = page.Time };
    }
}
