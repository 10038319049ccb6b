/*
 * Fills a stretch of water around the shark with boats, people, machines and shots, then measures
 * the frames of that scene without drawing it. Fill needs a run that has started, as it uses the
 * player, the camera and the spawner manager. It fixes the view first, then launches the boats,
 * gives their crews 60 frames to come, and adds the rest between and below them. Step is both the
 * way to let time pass and the measured action.
 */
namespace Brinefang.Bench;

/// <summary>People, boats with their crews, machines and shots, all around the shark.</summary>
public sealed class Surface : RunMeasure
{
    const int Boats = 8, Floaters = 22, Divers = 26, Submarines = 3, Shots = 30;   // and 12 people on the boats
    const float Width = 64;   // of the water that they share
    static readonly Vector3 Middle = new(60, -7, 0);

    public override string Name => "surface";

    public override IEnumerable<Reading> Take()
    {
        StartRun();
        Fill();
        yield return new("logic frame: 60 people, 8 manned boats, machines and 30 shots", InUnits(Step, 300), 3, "U");
        yield return new("its garbage", Garbage(Step, 300), 2048, "bytes");
    }

    internal static void Fill()
    {
        GameLogic.ms_player.Holds.Unattackable.Take(GameLogic.ms_player);   // nobody fires, so that nothing new is made
        Steps(60);
        LookFromAfar();
        LaunchBoats();
        Steps(60);
        Gather("People", Floaters, 0, 1, "PF_SwimmerMale", "PF_TubeMan", "PF_SwimmerFemale", "PF_ShipwreckedMale");
        Gather("People", Divers, -5, -20, "PF_DiverKnife", "PF_DiverSpearGun");
        Gather("Machines", Submarines, -16, -16, "PF_Submarine");
        Gather("Machines", 1, 8, 8, "PF_Helicopter");
        Shoot();
        Steps(60);
    }

    internal static void Step()
    {
        // Put back before each step, so that the shark stays in the middle whatever the last frame
        // did to it.
        GameLogic.ms_player.Transform.Position = Middle;
        Engine.Step();
    }

    internal static void Steps(int frames)
    {
        for (; frames > 0; frames--) Step();
    }

    /// <summary>So that all of them are in view and none rests.</summary>
    static void LookFromAfar()
    {
        var camera = GameLogic.ms_gameCamera;
        // Switched off so that it doesn't follow the shark and undo the place and bounds set
        // below.
        camera.Enabled = false;
        camera.GetInParents<Body>()!.Velocity = Vector3.Zero;   // or it would drift on
        camera.Transform.Position = Middle with { Z = -60 };
        CameraView.screenWorldBoundsFast.Set(Middle.X, Middle.Y, Width + 10, 50);
        CameraView.keepAliveWorldBoundsFast.Set(Middle.X, Middle.Y, Width + 10, 50);
    }

    /// <summary>
    /// The centre of one of equal slots across the water: with 8 slots of 8 units, number 0 gives
    /// 32 and number 7 gives 88. Fractions are allowed, and 0.5 gives 36, halfway between the first
    /// two boats.
    /// </summary>
    static float Across(float number, int of) => Middle.X + Width * ((number + 0.5f) / of - 0.5f);

    /// <summary>Their spawners bring the crews.</summary>
    static void LaunchBoats()
    {
        for (var i = 0; i < Boats; i++)
        {
            var berth = Content.Load<SceneObject>("Prefabs/Boats/" + (i % 2 == 0 ? "SP_FishingBoat" : "SP_RowBoat"))!;
            berth.Instantiate(position: new(Across(i, Boats), 0, 0));
        }
        // Called once all the berths are there, so that the grid can take in their spawners.
        App.ms_spawnerManager.CreateSpawnerGrid();
    }

    /// <summary>Evenly between these heights, and never in the middle of a boat.</summary>
    static void Gather(string folder, int number, float low, float high, params string[] kinds)
    {
        for (var i = 0; i < number; i++)
        {
            // Counted in boats: 0.5 is halfway to the next one, and each further round of eight
            // moves 0.14 on, so that people in the same gap don't share a place. Numbers 0, 8 and
            // 16 get 0.36, 0.5 and 0.64, which Across turns into 34.88, 36 and 37.12, between the
            // boats at 32 and 40.
            var gap = i % Boats + 0.5f + (i / Boats - 1) * 0.14f;
            var place = new Vector3(Across(gap, Boats), Maths.Lerp(low, high, (i + 0.5f) / number), 0);
            var home = new SceneObject("Home") { Transform = { Position = place } }.Add<Spawner>();
            home.m_neverDespawn = true;
            var one = App.ms_spawnerManager.Spawn(Content.Load<SceneObject>($"Prefabs/{folder}/{kinds[i % kinds.Length]}")!, home, place, Quaternion.Identity);
            one.Get<SpawnedObject>()!.offScreenCull = false;
        }
    }

    /// <summary>Half of them torpedoes, half bolts; they hardly move, and last.</summary>
    static void Shoot()
    {
        for (var i = 0; i < Shots; i++)
        {
            // Three depths in turn, -22 to -24, which is below the lowest diver.
            var place = new Vector3(Across(i, Shots), -22 - i % 3, 0);
            if (i % 2 == 0) EnemyLaserBoltAt(place);
            else
            {
                var torpedo = App.ms_spawnerManager.Spawn(Content.Load<SceneObject>("Prefabs/Projectiles/PF_Torpedo")!,
                    null, place, Quaternion.Identity).Get<Projectile>()!;
                torpedo.SetLifeSpan(0);
                torpedo.Init(new(0.01f, 0, 0), 0, spawnedByPlayer: false);
            }
        }
    }

    static void EnemyLaserBoltAt(Vector3 place) => Poolers.Instance.EnemyLaserPooler.SpawnObject(place, Quaternion.Identity);
}
