/*
 * Plays runs against the invader sharks and checks how they are placed, how wins and losses change
 * them, and how one comes into view, dies or withstands a power. PlayAgainstInvaders sets up the
 * run, and the tests read Placed only after it. Tests of the bookkeeping call the OnGamePlay
 * methods of the manager directly, while tests of behaviour step frames until a live
 * AIEnemyPlayers appears, moves or is gone. An entry in Placed is the record of an invader; the
 * fish that swims is a separate object.
 */
using static Brinefang.SharkInvadersManager;
using Archetype = Brinefang.SharkInvadersManager.AI;

namespace Brinefang.Tests;

/// <summary>Runs in a sea without ground, to which the places of the invaders are brought.</summary>
public sealed class InvaderRunTests : FlowTest
{
    static SharkInvadersManager Invaders => SharkInvadersManager.Instance;
    static List<Invader> Placed => Invaders.Placement.mSuperSharks;

    /// <summary>
    /// The shark is unlocked and chosen before the run starts, because the kinds of invaders depend
    /// on it. The prefab with the spawners has to be in the scene before the manager is told that
    /// the run has started.
    /// </summary>
    static void PlayAgainstInvaders(SharkType shark)
    {
        Boot();
        ChooseEmptySea();
        King._Instance._SharkStats.GetStats(shark).m_progress.playLocked = false;
        King._Instance._SharkStats.currentShark = shark;
        PlayARun(new InvadersRun());
        Content.Load<SceneObject>("Prefabs/SeassonalSpawners/SP_SharkInvaders")!.Instantiate();
        Invaders.OnGamePlay_GameRunStarted();
    }

    /// <summary>
    /// 12 + 15 + 3 make the thirty, and 30 distinct definitions at 30 distinct places show that
    /// none is used twice. For a hammerhead the runaways are reef and mako, the assassins are
    /// hammerheads too, and the destroyers are tiger and great white.
    /// </summary>
    [Fact]
    public void Thirty_wait_at_places_of_their_own_smaller_ones_flee_and_larger_ones_hunt()
    {
        PlayAgainstInvaders(SharkType.hammerhead);
        Assert.Equal((12, 15, 3), (Placed.Count(static one => one.mAI == Archetype.Runaway),
            Placed.Count(static one => one.mAI == Archetype.Assassin), Placed.Count(static one => one.mAI == Archetype.Destroyer)));
        Assert.Equal((30, 30), (Placed.Select(static one => one.mDefIndex).Distinct().Count(),
            Placed.Select(static one => one.mSpawner!.m_superSharkIndex).Distinct().Count()));
        Assert.All(Placed, static one => Assert.Equal(one.mSpawner!.m_archetypeToPrioritize, one.mAI));
        Assert.All(Placed, static one => Assert.Contains(one.mSharkType, one.mAI switch
        {
            Archetype.Runaway => [SharkType.reef, SharkType.mako],
            Archetype.Assassin => new[] { SharkType.hammerhead },
            _ => [SharkType.tiger, SharkType.greatWhite],
        }));
        // The nemesis of the challenges is one of those placed, so it can be met in this run.
        Assert.Equal(Invaders.Challenges.mNemesisSharkDef, Placed[2].mDefIndex);
    }

    [Fact]
    public void Wins_and_losses_are_kept_and_count_for_challenges()
    {
        PlayAgainstInvaders(SharkType.hammerhead);
        // The length of a streak is taken from the mission itself. One win more than that
        // completes one streak and begins another, so the third mission stands at step 1.
        var streak = Invaders.Challenges.mMissions[2].mTotalKillStreaks;
        for (var i = 0; i < streak + 1; i++) Invaders.OnGamePlay_SuperSharkLose(Placed[2].mSpawner);
        Invaders.OnGamePlay_SuperSharkWins(Placed[5].mSpawner);
        Invaders.OnGamePlay_SuperSharkLose(null);   // one that no place sent
        // The total is wins less losses, (streak + 1) - 1. Only the two invaders that were met
        // have an entry; the null place adds nothing.
        Assert.Equal((streak, 2), (Invaders.GetTotalKillsAmount(), Invaders.mKills.Count));
        Assert.Equal([streak + 1, 2, 1], Invaders.Challenges.mMissions.Select(static mission => mission.mStep));
        // The one that has only beaten the player doesn't get into the top three.
        Assert.Equal(Placed[2], Assert.Single(Invaders.GetTop3()));
    }

    [Fact]
    public void Every_second_runaway_that_falls_makes_an_assassin_unless_the_configuration_says_otherwise()
    {
        PlayAgainstInvaders(SharkType.hammerhead);
        // These are the runaways left after each win: the first win leaves all 12, the second
        // turns one of them and leaves 11, and the fourth leaves 10.
        Assert.Equal([12, 11, 11, 10], Enumerable.Range(0, 4).Select(_ => BeatOne(Archetype.Runaway)));

        // With these rules one beaten runaway turns three into destroyers. The 900 places are held
        // at 30, the progression of 1000 makes the invaders unavailable, and Pirate with its empty
        // rule is left out, so one rule remains.
        RemoteConfigManager.Instance.OverrideWithLiveEventsRemoteConfigs([new(SaveJson.TryRead("""
            {"SharkInvaders":{"TotalSpawnPoints":900,"MinSharkProgression":1000,"AIDirector":{"Runaway":{"ArchetypeToKill":1,"ArchetypeToReplace":3,"ArchetypeToEvolveInto":"Destroyer"},"Pirate":{}}}}
            """)!)]);
        Invaders.Settings.ApplyRemoteConfig(RemoteConfigManager.Instance);
        Assert.Equal((30, false, 1), (Invaders.Settings.mTotalSpawnPoints, Invaders.IsAvailable(), Invaders.Settings.m_archetypeUpdate.Count));
        // A tuple is filled from left to right, so the win comes before the destroyers are
        // counted: 10 - 3 = 7 runaways and 3 + 3 = 6 destroyers.
        Assert.Equal((7, 6), (BeatOne(Archetype.Runaway), Placed.Count(static one => one.mAI == Archetype.Destroyer)));

        static int BeatOne(Archetype kind)
        {
            Invaders.OnGamePlay_SuperSharkLose(Placed.Find(one => one.mAI == kind)!.mSpawner);
            return Placed.Count(one => one.mAI == kind);
        }
    }

    [Fact]
    public void One_that_waits_beside_the_picture_comes_into_it()
    {
        PlayAgainstInvaders(SharkType.hammerhead);
        var view = CameraView.screenWorldBoundsFast;
        // It starts three units further from the player than half the view, and gets its place
        // through the before hook.
        var invader = Content.Load<SceneObject>("GamePrefabs/SharkInvaders/PF_SharkInvaderreef")!.Instantiate(
            position: GameLogic.ms_player.position + new Vector3(view.w / 2 + 3, 0, 0),
            before: static one => one.Get<AIEnemyPlayers>()!.m_superSharkSpawner = Placed[0].mSpawner);
        // Without this check the wait below could succeed at once and prove nothing.
        Assert.False(view.Contains(invader.Transform.Position));
        // The bounds are read anew for each test of the condition, since the camera may have moved
        // after view was taken.
        StepUntil(() => CameraView.screenWorldBoundsFast.Contains(invader.Transform.Position), mostFrames: 180);
    }

    /// <summary>Weak devices keep less alive around the picture than the way of an invader is long.</summary>
    [Theory]
    [InlineData(DeviceTier.Low), InlineData(DeviceTier.Ultra)]
    public void One_after_the_other_comes_to_a_shark_that_stays_where_it_is(DeviceTier tier)
    {
        // The tier has to be set before the game boots, which happens in the next call.
        Device.Tier = tier;
        PlayAgainstInvaders(SharkType.hammerhead);
        var places = Scenes.FindByType<InvaderSpawnersManager>()!;
        var left = 0f;
        for (var i = 0; i < 2; i++)
        {
            StepUntil(static () => Scenes.FindByType<AIEnemyPlayers>(), mostFrames: 60 * 30);
            var invader = Assert.Single(Scenes.FindAllByType<AIEnemyPlayers>());
            Assert.False(CameraView.screenWorldBoundsFast.Contains(invader.Transform.Position));
            // The first has nobody before it, so the rest is measured only for the second: it may
            // not be there until m_rest seconds after the first was gone.
            Assert.True(i == 0 || GameLogic.GameTime - left >= places.m_rest);
            StepUntil(() => CameraView.screenWorldBoundsFast.Contains(invader.Transform.Position), mostFrames: 300);
            // Kill only begins the death. The object counts as false once it is destroyed, and the
            // rest is measured from that moment.
            invader.Kill(null, new KillAccumulator(Vector3.Zero, 0, isBite: false), Edible.DeathCause.BlownUp);
            StepUntil(() => !invader, mostFrames: 600);
            left = GameLogic.GameTime;
        }
    }

    /// <summary>Its place was ready for it already.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void One_that_has_changed_comes_in_its_new_shape_and_has_fallen_only_when_it_was_killed(bool killed)
    {
        PlayAgainstInvaders(SharkType.hammerhead);
        var (invader, place) = (Placed[0], Placed[0].mSpawner!);
        // Putting off all the others leaves Placed[0] as the only one that is due, so the fish
        // found below has to be this one.
        Placed.ForEach(static one => one.mSpawnableAt = float.MaxValue);
        invader.mSpawnableAt = 0;
        // The place is asked before the invader changes. If it held on to the shape it had at this
        // moment, the old shark would come and the name below would not match.
        Assert.True(place.CanSpawn());
        (invader.mAI, invader.mSharkType) = (Archetype.Destroyer, SharkType.tiger);
        place.OnActivated();
        StepUntil(static () => Scenes.FindByType<AIEnemyPlayers>());
        var fish = Scenes.FindByType<AIEnemyPlayers>()!;
        Assert.Equal("PF_SharkInvadertiger", fish.Name);
        Step(2);
        // Both ways end with the fish gone, but only the kill may mark the place and raise
        // mUserWins; one that leaves the screen is no win.
        if (killed)
        {
            fish.Add<SpiralMovement>();   // in a portal, which leaves nothing of it
            fish.Get<Edible>()!.KillForPlayer(Edible.KillStyle.instakill);
        }
        else fish.LeaveScreenAndDie();
        StepUntil(() => !fish);
        Assert.Equal((killed, killed ? 1 : 0), (place.HasBeenKilled, invader.mUserWins));
    }

    /// <summary>Each kills all others, or holds them until they die.</summary>
    static readonly Dictionary<string, Action<Edible>> Deadly = new()
    {
        ["fire"] = static one => one.Status.OnIgnite(1, null),
        ["the mouth of a vortex"] = static one =>
        {
            // After half a second it is moved one unit out of the plane of the sea, and the blow
            // follows at one second. The test wants it back at Z = 0 afterwards.
            one.Status.OnVortexStun(isVoidMouth: true);
            one.Delay(0.5f, () => one.Transform.Position += Vector3.UnitZ);   // its way is a spiral
            one.Delay(1, () => one.KillForPlayer(Edible.KillStyle.normal));
        },
        ["fire before a portal"] = static one =>
        {
            // It is set alight first, so the portal takes one that already carries a status. The
            // ability is looked for among inactive children too.
            one.Status.OnIgnite(7, null);
            GameLogic.ms_player.GetInChildren<BehemothUltimateAbilityPortal>(inactiveToo: true)!.OnActivateAbility();
        },
        ["stone in the mouth of a baby shark"] = static one =>
        {
            // The delays all count from the start: stunned at once, turned to stone at 0.5
            // seconds, let out of the stun at 1 and struck at 2. The two states overlap, and
            // neither may hold it afterwards.
            one.Status.OnStun(null);
            one.Delay(0.5f, () => one.Status.OnMedusaStun(10, killOnMedusaStun: false));
            one.Delay(1, () => one.Status.OnStunEscape(null));
            one.Delay(2, () => one.KillForPlayer(Edible.KillStyle.normal));
        },
    };

    /// <summary>
    /// The health of 10,000 absorbs what would kill others. The invader has to come out with less
    /// health, without status or particles, and with its depth, layer and locks as before. The
    /// behemoth is played because one of the powers needs its portal.
    /// </summary>
    [Theory]
    [InlineData("fire"), InlineData("the mouth of a vortex"), InlineData("fire before a portal"), InlineData("stone in the mouth of a baby shark")]
    public void One_that_withstands_a_power_is_free_of_it_and_can_be_hurt_again(string power)
    {
        PlayAgainstInvaders(SharkType.behemoth);
        Scenes.FindByType<InvaderSpawnersManager>()!.Enabled = false;   // it would send home who swims away
        // An invader that avoids the player swims off by itself, and the later check that it moves
        // half a unit in a second relies on that.
        var fish = Content.Load<SceneObject>("GamePrefabs/SharkInvaders/PF_SharkInvadertiger")!.Instantiate(
            position: GameLogic.ms_player.position + new Vector3(6, 0, 0),
            before: static one => (one.Get<AIEnemyPlayers>()!.m_maxHealthPoint, one.Get<AIEnemyPlayers>()!.m_playerReaction) =
                (10_000, AIGenericFish.PlayerReaction.avoid)).Get<AIEnemyPlayers>()!;
        Step(70);   // a bite a second counts
        var (edible, body, hull) = (fish.Get<Edible>()!, fish.Get<Body>()!, fish.GetInChildren<Collider>()!.Object);
        // The layer is noted before the power strikes, as the value to which it has to return.
        var layer = hull.Layer;
        Deadly[power](edible);
        StepSeconds(8);
        var (health, place, status) = (fish.m_currentHealthPoint, fish.Transform.Position, edible.Status);
        Assert.True(health < 10_000);
        Assert.False(status.IsBurning || status.IsVortexStunned() || status.IsStone() || fish.Get<AttachedParticleEmitter>());
        Assert.Equal((0, layer, Axes.Z), (place.Z, hull.Layer, body.Locked));
        StepSeconds(1);
        Assert.True(Vector3.Distance(place, fish.Transform.Position) > 0.5f);
        // A second deadly blow must cost health again and leave Eaten as the cause, which shows
        // that the first power neither shields it nor keeps its own cause.
        edible.KillForPlayer(Edible.KillStyle.normal);
        Assert.True(fish.m_currentHealthPoint < health);
        Assert.Equal(Edible.DeathCause.Eaten, edible.CauseOfDeath);
    }

    [Fact]
    public void Their_colour_outlives_gold_and_stuns()
    {
        PlayAgainstInvaders(SharkType.hammerhead);
        var invader = Content.Load<SceneObject>("GamePrefabs/SharkInvaders/PF_SharkInvaderreef")!.Instantiate();
        invader.Get<InvaderArchetypeFeedbackController>()!.SetArchetypeColor(Archetype.Destroyer);
        Step(2);
        var look = invader.Get<Edible>()!.Look;
        // Gold comes first so that there is something to restore from. The tint is checked after
        // each of the three, because any one of them could replace the material that carries it.
        foreach (var change in (Action[])[() => look.SetShinyMaterial(gem: false), look.RestoreFromGoldStatus, look.ClearCustomMaterial])
        {
            change();
            Assert.All(invader.GetAllInChildren<MeshRenderer>(), static one => Assert.NotEqual(0, one.DrawnMaterial!.Values.Float("_TintIntensity")));
        }
    }

    [Fact]
    public void Special_sharks_meet_none()
    {
        PlayAgainstInvaders(SharkType.ice);
        Assert.Empty(Placed);
    }
}
