/*
 * Loads the densely spawned scene, sorts its spawners, inactive ones too, by the map place they
 * lie in, and writes the tallies to a text file for a person to read.
 */
namespace Brinefang.Tests;

public sealed class SeaPopulationTests : EngineTest
{
    [Fact]
    public void Count()
    {
        var map = SeaMap.Load();
        var scene = new SceneObject("Scene", null);
        var clock = System.Diagnostics.Stopwatch.StartNew();
        Scenes.Load("Master_spawn_high");
        var all = Scenes.FindAllByType<Spawner>(inactiveToo: true);
        var text = new System.Text.StringBuilder($"{all.Count} spawners in {clock.ElapsedMilliseconds} ms\n");
        foreach (var place in map.Places)
        {
            var here = all.Where(one => map.PlaceAt(one.Transform.Position.X, one.Transform.Position.Y) == place).ToList();
            // The name up to its first space is the group, so "Crab (1)" and "Crab (2)" count as
            // two of "Crab".
            text.AppendLine($"{place.name}: {here.Count}: " + string.Join(", ", here.GroupBy(one => one.Name.Split(' ')[0]).OrderByDescending(g => g.Count()).Select(g => $"{g.Key} {g.Count()}")));
        }
        File.WriteAllText("/tmp/creatures/count.txt", text.ToString());
    }
}
