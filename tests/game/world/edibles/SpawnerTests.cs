/*
 * Follows a Spawner through its life: waiting for the view, making its batch, sleeping when
 * culled, and respawning or dying for good. Place builds a spawner below a switched-off object and
 * switches it on only after the settings are made, so they are in force from its first moment.
 * LookAt then moves the view, Step lets the managers react, and Manager.KillObject plays both
 * deaths and culling, told apart by onlyCulled. Expected values are mostly compared as tuples of
 * living objects, numActive, numSleeping and state.
 */
using static Brinefang.TypeAttributes.TypeID;

namespace Brinefang.Tests;

public class SpawnerTests : RunTest
{
    const int LongEnough = 30;   // frames for any batch

    [Fact]
    public void Batch_comes_one_by_one_when_the_place_comes_into_view()
    {
        // The screen is about 47 units wide, so with the camera at 0 a place at 100 is out of
        // reach and has to wait.
        var spawner = Place<Spawner>(Template(sardine), x: 100, one => one.m_minSpawn = one.m_maxSpawn = 5);
        Step(10);
        Assert.Equal(Spawner.State.waiting, spawner.state);

        LookAt(100);
        var counts = new List<int>();
        for (var i = 0; i < 10; i++) { Step(); counts.Add(Living.Count); }
        // Each count is compared with the one before it: a frame may add one object or none, but
        // not two.
        Assert.All(counts.Zip(counts.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, 0, 1));
        Assert.Equal((5, 5, 0, Spawner.State.active), (Living.Count, spawner.numActive, spawner.numSleeping, spawner.state));
    }

    [Fact]
    public void What_was_culled_comes_back_and_what_was_eaten_does_not()
    {
        var spawner = Place<Spawner>(Template(sardine), x: 0, one => one.m_minSpawn = one.m_maxSpawn = 5);
        Step(LongEnough);
        Manager.KillObject(Living[0].Object, onlyCulled: false);
        Manager.KillObject(Living[1].Object, onlyCulled: false);
        LookAt(500);
        Step(5);
        Assert.Empty(Living);
        // Of five, two were eaten and are gone for good. Three were culled and sleep until the
        // camera returns.
        Assert.Equal((0, 3, Spawner.State.sleeping), (spawner.numActive, spawner.numSleeping, spawner.state));

        LookAt(0);
        Step(LongEnough);
        Assert.Equal((3, 3, 0), (Living.Count, spawner.numActive, spawner.numSleeping));
        Assert.All(Living, link => Assert.True(link.restore));
    }

    [Fact]
    public void Batch_that_is_cut_short_goes_on_when_the_camera_returns()
    {
        var spawner = Place<Spawner>(Template(sardine), x: 0, one => one.m_minSpawn = one.m_maxSpawn = 20);
        Step(6);
        Assert.InRange(Living.Count, 1, 10);
        LookAt(500);
        Step(LongEnough);
        // Those not made yet count as sleeping along with the culled ones. If 6 of the 20 were out
        // when the camera left, the other 14 are still owed.
        Assert.Equal((0, 20), (spawner.numActive, spawner.numSleeping));
        LookAt(0);
        Step(LongEnough);
        Assert.Equal((20, 20, 0), (Living.Count, spawner.numActive, spawner.numSleeping));
    }

    [Fact]
    public void What_an_event_has_locked_comes_in_full_view_once_it_is_free()
    {
        var free = false;
        // The lambda captures the variable and not its value, so setting free to true later
        // unlocks the spawner.
        DeathballLockableSpawner.UnlockCheck = () => free;
        Place<DeathballLockableSpawner>(Template(sardine), x: 0);
        Step(LongEnough);
        Assert.Empty(Living);
        free = true;
        // The camera has not moved: unlike a respawn, the unlocked object may appear while its
        // place is in view.
        Step(LongEnough);
        Assert.NotEmpty(Living);
    }

    [Fact]
    public void A_mother_comes_for_whoever_eats_her_pup_until_she_is_eaten()
    {
        var (pups, mother) = (Place<Spawner>(Template(babySeal), x: 0), Place<SealMomLockableSpawner>(Template(SealMum), x: 15));
        var nursery = new SceneObject("Nursery");
        pups.Object.SetParent(nursery);
        mother.Object.SetParent(nursery);
        // Added last, when pups and mother are already its children.
        nursery.Add<SealNursery>();
        Step(LongEnough);
        Assert.Single(Living);

        Manager.KillObject(Living[0].Object, onlyCulled: false);
        GoAndComeBack();
        var mum = Living.Find(one => one.spawner == mother)!;
        Assert.True(mum);
        Manager.KillObject(mum.Object, onlyCulled: false);
        GoAndComeBack();
        Assert.False(mother.CanSpawn());

        static void GoAndComeBack()
        {
            // At 45 the screen begins at about 21, so the places at 0 and 15 are both out of view
            // and may fill again on the return.
            LookAt(45);
            Step(2);
            LookAt(0);
            Step(LongEnough);
        }
    }

    [Fact]
    public void Last_death_starts_the_respawn_time_and_needs_the_place_to_leave_the_view()
    {
        var spawner = Place<Spawner>(Template(sardine), x: 0, one => one.m_baseRespawnTime = 60);
        Step(LongEnough);
        Manager.KillObject(Living[0].Object, onlyCulled: false);
        Step(2);
        Assert.Equal(Spawner.State.waiting, spawner.state);

        // The clock is set by hand to either side of the 60 seconds, with some room left around
        // them.
        GameLogic.GameTime = 47;
        Assert.False(spawner.CanSpawn());
        GameLogic.GameTime = 73;
        Assert.True(spawner.CanSpawn());
        Step(LongEnough);
        Assert.Empty(Living);   // not before the player's eyes

        // Time alone was not enough. At 40 the screen begins at about 16, which takes the place at
        // 0 out of view.
        LookAt(40);
        Step(2);
        LookAt(0);
        Step(LongEnough);
        Assert.Single(Living);
    }

    [Fact]
    public void Object_that_dies_twice_or_at_once_counts_once()
    {
        var spawner = Place<Spawner>(Template(sardine, add: one => one.Add<DiesAtOnce>()), x: 0, one => one.m_minSpawn = one.m_maxSpawn = 3);
        Step(LongEnough);
        // Six calls to KillObject for three objects must bring the count to 0 and not below, and
        // the spawner must still reach its waiting state.
        Assert.Equal((0, 0, Spawner.State.waiting), (spawner.numActive, spawner.numSleeping, spawner.state));
    }

    sealed class DiesAtOnce : Component
    {
        /// <summary>
        /// Runs for the copies and not for the template, which lies below a switched-off object.
        /// The kill therefore arrives while the spawner is still making the thing.
        /// </summary>
        protected override void OnCreate()
        {
            Manager.KillObject(Object, onlyCulled: false);
            Manager.KillObject(Object, onlyCulled: false);
        }
    }

    /// <summary>
    /// A negative respawn time or a permanent deletion makes the place dead with its last object.
    /// With 60 seconds and no deletion it can come back.
    /// </summary>
    [Theory]
    [InlineData(-1f, false, true)]
    [InlineData(60f, true, true)]
    [InlineData(60f, false, false)]
    public void Some_places_stay_empty_for_good(float respawnTime, bool permanent, bool dies)
    {
        var spawner = Place<Spawner>(Template(sardine), x: 0, one => (one.m_baseRespawnTime, one.m_permanentDelete) = (respawnTime, permanent));
        Step(LongEnough);
        Manager.KillObject(Living[0].Object, onlyCulled: false);
        // No step in between: the state has changed by the time KillObject returns.
        Assert.Equal(dies, spawner.state == Spawner.State.dead);
        Assert.Equal(permanent ? "Spawner" : "", DeletedSpawners.GetPermanentDeletedSpawners());
        // Place names its objects "Spawner", so the second one finds its name among the deleted
        // and is dead from the start.
        if (permanent) Assert.Equal(Spawner.State.dead, Place<Spawner>(Template(sardine), x: 5, one => one.m_permanentDelete = true).state);
    }

    [Fact]
    public void Spawned_thing_knows_its_place_and_spawner_from_the_first_moment()
    {
        var spawner = Place<Spawner>(Template(sardine, add: one => one.Add<Witness>()), x: 10,
            one => (one.m_scaleMin, one.m_scaleMax, one.m_randomSpawnRadius) = (0.5f, 0.5f, 0));
        Step(LongEnough);
        var witness = Living[0].Get<Witness>()!;
        Assert.Equal((new Vector3(10, 0, 0), new Vector3(0.5f), spawner), (witness.place, witness.scale, witness.spawner));
    }

    sealed class Witness : Component
    {
        [NotAuthored] public Vector3 place, scale;
        [NotAuthored] public Spawner? spawner;

        /// <summary>
        /// Keeps what is known at creation. Setting position, scale or spawner link only after that
        /// would leave wrong values here.
        /// </summary>
        protected override void OnCreate() => (place, scale, spawner) = (Transform.Position, Transform.LocalScale, Get<SpawnedObject>()!.spawner);
    }

    [Fact]
    public void Gold_rush_place_waits_for_the_rush_without_getting_stuck()
    {
        var spawner = Place<Spawner>(Template(sardine), x: 0, one => one.m_spawnOnlyInGoldrush = true);
        Step(LongEnough);
        Assert.Equal((0, Spawner.State.waiting, true), (Living.Count, spawner.state, spawner.WaitUntilOffScreen));
    }

    /// <summary>
    /// The width is twice the radius, and twice that again when more than one thing may spawn: 7 *
    /// 2 * 2 = 28. A width of 28 still goes into one grid cell, 30 goes into several.
    /// </summary>
    [Theory]
    [InlineData(14f, 1, 28f, false)]
    [InlineData(15f, 1, 30f, true)]
    [InlineData(7f, 2, 28f, false)]
    public void Place_with_several_things_takes_twice_the_room(float radius, int most, float width, bool several)
    {
        var spawner = Place<Spawner>(Template(sardine), x: 0, one => (one.m_randomSpawnRadius, one.m_maxSpawn) = (radius, most));
        Assert.Equal((width, several), (spawner.bounds.w, spawner.insertIntoMultipleGridCells));
    }

    [Fact]
    public void People_stay_away_while_the_server_says_so()
    {
        var swimmer = Place<Spawner>(Template(swimmerMale), x: 0);
        Assert.True(swimmer.CanSpawn());
        // RunTest has switched people on. The same spawner answers differently at once, so the
        // switch is read on each call and not kept.
        SettingConfigManager.Instance.generativepersonswitch = false;
        Assert.False(swimmer.CanSpawn());
    }

    [Theory]
    [InlineData("{}", 7, -1), InlineData("""{"Spawner":{"PF_Thing":{"OverrideCoinsForKilling":9}}}""", 9, 9)]
    public void Each_place_pays_what_it_says_unless_the_configuration_does(string configuration, int first, int second)
    {
        RemoteConfigManager.Instance.OverrideWithLiveEventsRemoteConfigs([new(SaveJson.TryRead(configuration)!)]);
        // Select is lazy: the places are made only when the assertion runs through them, after the
        // configuration is in force. Its key PF_Thing is the name that Template gives by default,
        // and its 9 wins over both 7 and -1.
        var places = new[] { 7, -1 }.Select(static coins => Place<Spawner>(Template(sardine), x: 0, one => one.m_overrideCoinsForKilling = coins));
        Assert.Equal([first, second], places.Select(static place => place.m_overrideCoinsForKilling));
    }

    [Fact]
    public void Names_of_deleted_places_fit_into_one_text()
    {
        DeletedSpawners.SetSpawnerPermanentlyDeleted("Chest A");
        DeletedSpawners.SetSpawnerPermanentlyDeleted("Chest B");
        DeletedSpawners.SetSpawnerPermanentlyDeleted("Chest A");
        // A name that is set twice is kept once.
        Assert.Equal("Chest A|Chest B", DeletedSpawners.GetPermanentDeletedSpawners());
        DeletedSpawners.LoadPermanentDeletedSpawners("SP_GGJ_Can|Chest C");
        DeletedSpawners.LoadPermanentDeletedSpawners("");
        // Loading replaces the names set before, so both earlier chests are gone, and SP_GGJ_Can
        // is dropped from the loaded text.
        Assert.Equal("Chest C", DeletedSpawners.GetPermanentDeletedSpawners());
    }

    [Fact]
    public void Riders_with_links_of_their_own_are_removed_with_what_they_ride_on()
    {
        var (boat, rider) = (Manager.Spawn(Template(fishingBoat), null, Vector3.Zero, Quaternion.Identity), Template(fishermanRegular));
        // Lies far out of view, so it makes nothing by itself and the rider spawned by hand is the
        // only one it counts.
        var spawner = Place<Spawner>(rider, x: 500);
        var made = Manager.Spawn(rider, spawner, Vector3.Zero, Quaternion.Identity);
        made.SetParent(boat);
        Manager.KillObject(boat, onlyCulled: true);
        Step();
        Assert.False(boat);
        Assert.False(made);
        // Only the boat was culled, yet the rider was reported to its own spawner, which will
        // bring it back.
        Assert.Equal(1, spawner.numSleeping);
    }
}
