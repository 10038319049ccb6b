/*
 * Builds the table of script words that change a run or the player's progress: going to places,
 * placing creatures, stunning them, giving money and missions. The tables of enemies, waters and
 * gear yield one word for each entry. Several words pass through InRun, which throws when there is
 * no run, while `rich` and `evolve` pass through InFrontEnd, which waits. Enter has stricter tests
 * of its own and knows three ways into an area; `enter Mangrove` starts a new run instead. The
 * tricks work on the shared state of GameLogic, King and the managers, and nothing here undoes
 * them.
 */
using System.Collections;
using Area = Brinefang.AreaTransitionManager.Area;

namespace Brinefang;

/// <summary>What a `--script` can do besides moving the controls.</summary>
public static class Tricks
{
    const float EffectTime = 4;   // seconds

    /// <summary>Templates, and how far ahead of the shark they appear.</summary>
    static readonly (string Name, string Template, Vector2 Way)[] Enemies =
    [
        ("Megalodon", "EnemySharks/PF_EnemySharkMegalodon", new(11, 0)),
        ("Abysshark", "EnemySharks/PF_EnemySharkAbysshark", new(12, 2)),
        ("Boat", "Boats/PF_FishingBoat", new(10, 4)),
        ("BossBoat", "Boats/PF_BossBoat", new(14, 0)),
        ("Horror", "EnemySharks/PF_EnemySharkHorror", new(5, 0)),
        ("Eel", "Fish/PF_ElectricEel", new(5, 0)),
        ("SealMum", "Fish/PF_SealMum", new(12, 0)),
        ("Sweets", "Seasons/PF_GingerbreadMan", new(4, 0)),
        ("IceCream", "Crates/PF_IceCream", new(4, 0)),
        ("Pyro", "EnemySharks/PF_EnemySharkPyro", new(5, 0)),
        ("Ice", "EnemySharks/PF_EnemySharkIce", new(5, 0)),
        ("TrashBoss", "Fish/PF_TrashBoss", new(8, 0)),
        ("King", "Seasons/PF_KingOfSummer", new(9, 0)),
        ("Swimmer", "People/PF_SwimmerMale", new(3, 9)),
        ("Santa", "Seasons/PF_RocketSanta", new(9, 8)),
        ("Grinch", "Seasons/PF_Grinch", new(5, 0)),
        ("Leprechaun", "Seasons/PF_Leprechaun", new(4, 0)),
        ("Egg", "Seasons/PF_EasterEgg", new(4, 0)),
        ("Garbage", "Hazards/PF_GarbageCan", new(4, 0)),
        ("Bag", "Garbage/PF_BagJellyfish", new(4, 1)),
        ("CanCrab", "Garbage/PF_CanCrab", new(4, -1)),
        ("BarrelFish", "Garbage/PF_BarrelFish", new(6, 0)),
        ("Submarine", "Machines/PF_Submarine", new(5.5f, 1)),
        ("Helicopter", "Machines/PF_Helicopter", new(4, 9)),
        ("ToyHelicopter", "Machines/PF_ToyHelicopter", new(4, 5)),
        ("Biplane", "Machines/PF_Biplane", new(10, 10)),
        ("Seaplane", "Machines/PF_DiscoveryPlane", new(8, 8)),
        ("StarDestroyer", "Machines/PF_StarDestroyer", new(6, 10)),
        ("ToxicBarrel", "Hazards/PF_ToxicBarrel", new(3, -3)),
        ("AlienSubmarine", "Machines/PF_AlienSubmarine", new(6, 1)),
        ("SentryTower", "Machines/PF_SentryTower", new(7, -5)),
        ("AlienCannon", "Machines/PF_AlienCannon", new(7, -5)),
        ("JetSki", "Craft/PF_JetSki", new(3, 1)),
        ("Crate", "Crates/PF_Crate", new(4, -2)),
        ("Find", "Hunts/PF_XmasBell", new(1, 0)),
        ("MegaMine", "Hazards/PF_MegaMine", new(4, 0)),
    ];

    /// <summary>Places of the main sea to look at.</summary>
    static readonly (string Name, Vector2 At)[] Waters =
    [
        ("crystal", new(-1401, -43)), ("reef", new(0, -30)), ("island", new(-180, 6)), ("fan", new(-97, -27)),
        ("surface", new(300, -9)), ("drop", new(190, -40)), ("blue", new(250, -26)), ("middle", new(400, -70)),
        ("far", new(840, -40)), ("deep", new(640, -190)), ("west", new(-400, -40)), ("kelp", new(-590, -38)),
        ("arch", new(1060, -20)), ("gallery", new(-160, -192)), ("caves", new(1000, -165)), ("beach", new(-800, -5)),
        ("lagoon", new(1258, -9)), ("waves", new(300, -1)), ("chest", new(66, -62)), ("frost", new(-1551, -50)),
    ];

    /// <summary>Things of the shop that do something on a shark.</summary>
    static readonly string[] Gear = ["Santa Rider", "Firework", "Baby Robo"];

    /// <summary>
    /// Must stay below Enemies, Waters and Gear: static initialisers run from top to bottom, and
    /// this one reads the three tables at once, so above them it would find null. The entry `reef`
    /// becomes `visit reef`, and `Boat` becomes `meet Boat`. The last ToDictionary throws on a word
    /// that occurs twice, for example if an area had the name of an `enter` word added by hand.
    /// </summary>
    [ScriptWords]
    public static IReadOnlyDictionary<string, Action> All { get; } = Enum.GetValues<Area>().Where(static area => area != Area.None)
        .ToDictionary(static area => $"enter {area}", static area => (Action)(() => Enter(area)))
        .Append(new("enter Mangrove", EnterMangrove))
        .Append(new("hunt", static () => Hunter.Start()))
        .Append(new("marathon", Marathon.Start))
        .Append(new("fight", Fighter.Start))
        .Append(new("charge", static () => InRun(static () => UIHudManager.Instance.Abilities.AbilityAmount = 1000)))
        .Append(new("rush", static () => GameLogic.playerScore += 1_000_000))
        .Append(new("rich", static () => InFrontEnd(GiveSharksAndMoney)))
        .Append(new("evolve", static () => InFrontEnd(EvolveAll)))
        .Append(new("achieve", AchieveNextMission))
        .Concat(Gear.Select(static item => new KeyValuePair<string, Action>($"wear {item}", () => Wear(item))))
        .Append(new("tips", ShowTips))
        .Append(new("laser", static () => Afflict(static one => one.OnLaserStun(EffectTime, electricShark: true))))
        .Append(new("freeze", static () => Afflict(static one => one.OnFreeze(EffectTime, noSound: false, killOnFreeze: false))))
        .Append(new("petrify", static () => Afflict(static one => one.OnMedusaStun(EffectTime, killOnMedusaStun: false))))
        .Append(new("burn", static () => Afflict(static one => one.OnIgnite(EffectTime, null))))
        .Concat(Waters.Select(static place => new KeyValuePair<string, Action>($"visit {place.Name}", () => Visit(new Vector3(place.At, 0)))))
        .Concat(Enemies.Select(static enemy => new KeyValuePair<string, Action>($"meet {enemy.Name}", () => InRun(() => Meet(enemy.Template, enemy.Way)))))
        .ToDictionary();

    internal static void InRun(Action trick)
    {
        // Tests the shark as well as the state, because tricks such as Meet use ms_player without
        // a test of their own.
        if (King._FlowManager.State != FlowManager.EState.InGame || !GameLogic.ms_player) throw new InvalidOperationException("there is no run");
        trick();
    }

    /// <summary>Waits for it: earlier the save would undo the trick, and a run would lie under a menu.</summary>
    static void InFrontEnd(Action trick)
    {
        // Leaves the waiting to a coroutine, so the caller is not told when the trick has run.
        CoroutineUtils.StartCoroutine("Trick", Wait());

        // Looks again after each yield until King is there, the state is the front end and a menu
        // is open. The tests stand in that order so that the menu is not asked for before the
        // front end is reached.
        IEnumerator Wait()
        {
            while (!King._Instance || King._FlowManager.State != FlowManager.EState.InFrontEnd || !MenuManager.Instance.GetCurrentMenu) yield return null;
            // Reached once, after which the coroutine ends.
            trick();
        }
    }

    /// <summary>Null where this run has nothing like that.</summary>
    internal static void Visit(Vector3? place) => InRun(() =>
    {
        // The throw comes before the position is written, so on null the shark stays where it is
        // and the camera is left alone.
        GameLogic.ms_player.Transform.Position = place ?? throw new InvalidOperationException("this run has none");
        // Follows the move, so that the camera goes to the new place and not to the old one.
        GameLogic.ms_gameCamera.Snap();
    });

    /// <summary>All plain sharks; the evolved ones can be paid.</summary>
    static void GiveSharksAndMoney()
    {
        var sharks = King._Instance._SharkStats;
        (sharks.Currency, sharks.PremiumCurrency) = (10_000_000, 1_000_000);
        foreach (var stats in SharkStats.basicTypes.Concat(SharkStats.noveltyTypes).Select(sharks.GetStats))
        {
            (stats.m_progress.playLocked, stats.m_progress.buyLocked) = (false, false);
            // The two locks and the visibility are separate fields, so each has to be set.
            stats.m_lastVisibility = SecretSharkVisibility.shark;
        }
        // Comes last, so that the menu opens on the new amounts and locks.
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
    }

    static void Wear(string item)
    {
        var inventory = King._Instance._InventoryManager;
        // Gifted before it is equipped, so that there is an item to wear. autoEquip is off because
        // the next call puts it on the current shark explicitly. Using the word again gifts one
        // more.
        inventory.GiftItem(item, 1, VelkAnalytics.FreeItemSource.Other, autoEquip: false);
        inventory.SetEquipped(King._Instance._SharkStats.currentShark, item, true);
    }

    /// <summary>Texts that rise, and rewards over them.</summary>
    static void ShowTips()
    {
        foreach (var key in (string[])["PHOTO_TAKE", "EQUIP_TITLE", "MENU_PLAY"]) RixTipText.show(key);
        RixTipReward.show([new("300", Atlas.GetChestOfCoins(2)), new("20", Atlas.GetChestOfGems(1))], null);
    }

    /// <summary>All that can.</summary>
    static void EvolveAll()
    {
        var sharks = King._Instance._SharkStats;
        // Leaves out evolutions, sharks already evolved and those with nothing to become, so
        // Change is called just for a plain shark that has an evolved form ahead of it.
        foreach (var stats in SharkStats.basicTypes.Select(sharks.GetStats)
            .Where(static stats => stats is { isEvolution: false, IsEvolved: false, evolvedSharkType: not SharkType.none }))
        {
            // The lock belongs to the stats of the evolved form and is opened first; Change is
            // then given the plain type, not the evolved one.
            sharks.GetStats(stats.evolvedSharkType).m_progress.playLocked = false;
            SharkEvolution.Change(stats.sharkType);
        }
        // Once, after the loop, and not for each shark.
        MenuManager.Instance.OpenMainMenu(SharkType.none, isSharkDiscount: false);
    }

    /// <summary>The last one, the super mission, only after all others.</summary>
    static void AchieveNextMission()
    {
        // Completes one mission for each use: the first in the list of the current shark that is
        // not completed. With none left, `?.` makes this do nothing.
        var missions = King._Instance._MissionAchievementsManager;
        missions.MissionsOf(missions.currentShark).FirstOrDefault(static mission => mission.Status != MissionStatus.eCompleted)?.SetComplete();
    }

    /// <summary>Does it to everyone in view who can be eaten.</summary>
    static void Afflict(Action<EdibleStatus> effect)
    {
        // Passes over whoever is dying or outside the camera's view at this moment; what swims
        // into view later is not affected. The laser, freeze, petrify and burn words come through
        // here, each with EffectTime.
        foreach (var one in Scenes.FindAllByType<Edible>())
            if (!one.isDying && GameLogic.ms_gameCamera.View.IsOnScreen2D(one.position)) effect(one.Status);
    }

    /// <summary>Ahead of the shark, and on its way to it.</summary>
    static void Meet(string enemy, Vector2 way)
    {
        var shark = GameLogic.ms_player;
        var template = Content.Load<SceneObject>($"Prefabs/{enemy}")!;
        // X goes along the shark's own Right, Y along the world's up. With the shark at (100, -20)
        // and Right at (1, 0, 0), the Boat's (10, 4) gives (110, -16); with Right at (-1, 0, 0) it
        // gives (90, -16). Z is set to 0 at the end, so the creature lands in that plane. The half
        // turn about Y is the same whichever way the shark faces.
        App.ms_spawnerManager.Spawn(template, null,
            (shark.position + shark.Transform.Right * way.X + Vector3.UnitY * way.Y) with { Z = 0 }, Maths.AngleAxis(180, Vector3.UnitY));
    }

    /// <summary>By the way that its world has: a vortex, a door, or none.</summary>
    static void Enter(Area area)
    {
        // A missing manager fails the pattern just as a transition under way does, so `areas` can
        // be used below. ms_player is read after the state is known to be InGame. A cinematic or
        // the camera's intro also forbids entering.
        if (AreaTransitionManager.Instance is not { IsInTransition: false } areas || King._FlowManager.State != FlowManager.EState.InGame ||
            GameLogic.ms_player.Cinematics.cinematicState != Player.CinematicState.none || GameLogic.ms_gameCamera.m_state == GameCamera.State.intro)
            throw new InvalidOperationException("the run has not begun, or leads to another place");
        if (areas.m_areaTransitions.Find(one => one.area == area) is { } way)
        {
            // The first choice, where the run lists a transition to this area. It begins at the
            // shark's position, so the shark is not moved beforehand.
            areas.CreateVortexAreaTransition(way, suckIn: false, GameLogic.ms_player.position, null).Begin();
            return;
        }
        if (area == Area.Hyperspace)
        {
            if (!Scenes.Find("HyperSpace")) Scenes.Load("HyperSpace", beside: true);   // only some sharks bring it along
            // The shark moves first, then the camera, and the area is entered with both already in
            // place.
            GameLogic.ms_player.Transform.Position = Scenes.Find("HyperSpace")!.Transform.Position;
            GameLogic.ms_gameCamera.Snap();
            areas.EnterArea(area);
            return;
        }
        // Takes the first door that leads to this area, should there be several.
        var door = Scenes.FindAllByType<Portal>().Find(one => one.dest.m_area == area);
        // An area with neither a transition nor a door ends here, before the shark has been moved.
        if (!door) throw new InvalidOperationException("this run has no way there");
        // The shark is brought to the outer side of the door before GoIn, as it may be anywhere in
        // the sea until then.
        GameLogic.ms_player.Transform.Position = door.m_outsidePoint!.Position;
        door.GoIn();
    }

    /// <summary>It is the world of runs of its own.</summary>
    static void EnterMangrove() => King._Instance.Run(King._FlowManager.RunStart.LaunchGamePlay_fromLoadingTips(new CleanUpRun()));
}
