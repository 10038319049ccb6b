using System.Collections.Concurrent;

namespace Brinefang;

/// <summary>Makes the visible ground of a sea on other threads: tile by tile, and the ridges far behind.</summary>
public sealed class SeaTiles
{
    public readonly record struct Tile(Mesh? Ground, List<Planted> Planted);

    /// <summary>Tiles from the lower left one to the upper right one.</summary>
    public readonly record struct Range(int Left, int Bottom, int Right, int Top)
    {
        public Range(Bounds area) : this(Index(area.Min.X), Index(area.Min.Y), Index(area.Max.X), Index(area.Max.Y)) { }

        static int Index(float at) => (int)MathF.Floor(at / GroundMesher.Tile);

        public IEnumerable<(int Column, int Row)> All()
        {
            for (var row = Bottom; row <= Top; row++)
                for (var column = Left; column <= Right; column++) yield return (column, row);
        }
    }

    readonly SeaMap map;
    readonly SeaPlanter planter;
    readonly float fineness = Device.Tier == DeviceTier.Low ? 2.5f : 1.5f;
    readonly Dictionary<(int Column, int Row), Task<Tile>> tiles = [];
    readonly ConcurrentStack<GroundMesher> meshers = [];
    int working;

    public SeaTiles(SeaMap map, SeaGrounds grounds)
    {
        this.map = map;
        Palette = new GroundPalette(map, grounds.kinds);
        planter = new SeaPlanter(map, grounds, Device.Tier == DeviceTier.Low ? 0.55f : 1);
        FarGround = [.. Brinefang.FarGround.Build(map).Select(ridge =>
            new Tile(ridge, ridge.Bounds.Min.Z < Brinefang.FarGround.Nearest ? planter.PlantCrest(ridge) : [])),
            .. planter.PlantRafts().Select(static raft => new Tile(null, raft))];
    }

    public GroundPalette Palette { get; }
    public List<Tile> FarGround { get; }

    public bool Knows((int Column, int Row) at) => tiles.ContainsKey(at);

    public Task<Tile> Make((int Column, int Row) at)
    {
        if (tiles.TryGetValue(at, out var known)) return known;
        Interlocked.Increment(ref working);
        return tiles[at] = Task.Run(() =>
        {
            if (!meshers.TryPop(out var mesher)) mesher = new GroundMesher(map, Palette, fineness);
            var mesh = mesher.Build(at.Column * GroundMesher.Tile, at.Row * GroundMesher.Tile);
            if (Interlocked.Decrement(ref working) == 0) meshers.Clear();   // many tiles are made at first, but later one at a time
            meshers.Push(mesher);
            var planted = mesh is null ? [] : planter.Plant(mesh);
            mesh?.Pack();   // it may be long until somebody gets there
            return new Tile(mesh, planted);
        });
    }
}
