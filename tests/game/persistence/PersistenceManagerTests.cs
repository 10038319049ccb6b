/*
 * Checks that progress survives restarts, full disks, damaged files and a program that dies while
 * it saves. SaveSome boots the game and writes a known state. The tests then change or block the
 * files beside SaveFile, start again and read the coins or the loaded document. The main save has
 * a .temp and a .backup copy beside it, and files under construction end in .new. Some tests
 * restart the whole game, and others just run a new PersistenceManager over the folder, which is
 * quick enough for many rounds.
 */
namespace Brinefang.Tests;

public sealed class PersistenceManagerTests : RestartTest
{
    /// <summary>
    /// The unlocked mako gives the tests a second value besides the coins. SaveNow must report
    /// success, or what follows would rest on a file that was never written.
    /// </summary>
    void SaveSome(int coins)
    {
        Boot();
        Sharks.Currency = coins;
        Sharks.GetStats(SharkType.mako).progress.playLocked = false;
        Assert.True(King._PersistenceManager.SaveNow(false));
    }

    [Fact]
    public void The_game_goes_on_where_it_was_saved()
    {
        SaveSome(coins: 321);
        Restart();
        Assert.Equal(321, Sharks.Currency);
        Assert.True(Sharks.Unlocks.IsSharkOwned(SharkType.mako));
        // The tiger was never unlocked, so this shows that loading doesn't simply unlock
        // everything.
        Assert.False(Sharks.Unlocks.IsSharkOwned(SharkType.tiger));
    }

    /// <summary>Nothing at all can be written yet.</summary>
    [Fact]
    public void A_first_start_on_a_full_disk_asks_for_room_and_goes_on()
    {
        Boot();
        // A normal start shows which files the game writes. Their names are blocked further down.
        var written = Directory.GetFiles(Folder).Select(Path.GetFileName).ToList();
        Engine.Reset();
        // The reset comes first, so the deleted files belong to no running game.
        foreach (var file in Directory.GetFiles(Folder)) File.Delete(file);
        SwitchOn();
        var blocked = written.SelectMany(static name => (string[])[name!, name + ".new"]).Append("test").Select(name => Path.Combine(Folder, name)).ToList();
        // A directory under the name of a file keeps that file from being created, which acts like
        // a full disk for just these names.
        blocked.ForEach(static name => Directory.CreateDirectory(name));
        AllowErrors();
        Scenes.Load("Splash");
        StepUntil(static () => Scenes.FindByType<Popup_Message>());
        Step(30);
        // Makes room before the player accepts, so the next attempt can succeed.
        blocked.ForEach(static name => Directory.Delete(name));
        Scenes.FindByType<Popup_Message>()!.OnAcceptClicked();
        StepUntil(static () => King._Instance && Flow.State == FlowManager.EState.InFrontEnd);
        Sharks.Currency = 7;
        Assert.True(King._PersistenceManager.SaveNow(false));
        Restart();
        Assert.Equal(7, Sharks.Currency);
    }

    [Theory]
    [InlineData(".temp"), InlineData(".backup")]
    public void A_damaged_save_is_replaced_by_the_best_copy(string copy)
    {
        SaveSome(coins: 50);
        Restart();   // a good start makes the backup
        // Spoils the main save and one of its copies and leaves the copy named by the case. The
        // coins can come from nowhere else.
        foreach (var suffix in new[] { "", ".temp", ".backup" })
            if (suffix != copy) File.WriteAllBytes(SaveFile + suffix, [1, 2, 3]);
        Restart();
        Assert.Equal(50, Sharks.Currency);
    }

    /// <summary>The name of the player names the file, too. One damaged letter must not hide it.</summary>
    [Theory]
    [InlineData("locam"), InlineData("l/cal"), InlineData(""), InlineData("..")]
    public void A_wrong_name_of_the_player_hides_no_save(string name)
    {
        SaveSome(coins: 77);
        Preferences.Set("UserID", name);
        Preferences.Save();
        Restart();
        Assert.Equal((77, "local"), (Sharks.Currency, King._PersistenceManager.mCloudUserID));
        Assert.Equal("local", Preferences.GetText("UserID"));
    }

    [Fact]
    public void Who_plays_on_when_the_disk_is_full_hears_once_that_nothing_is_kept()
    {
        SaveSome(coins: 1);
        AllowErrors();
        // A directory in the place of the unfinished .temp file makes saving fail until it is
        // deleted.
        var isFull = Directory.CreateDirectory(SaveFile + ".temp.new");
        Assert.Equal([true, false], [Hears(), Hears()]);
        isFull.Delete();
        // This save succeeds, so there is nothing to tell, and the next failure counts as a new
        // one and is told again.
        Assert.False(Hears());
        isFull.Create();
        Assert.True(Hears());

        static bool Hears()
        {
            King._PersistenceManager.SaveNow(false);
            var note = PopupManager.Instance.Messages.m_notification;
            var isShown = note && note!.Object.Active;
            // Removes the message, so the next call can't mistake it for a new one.
            if (isShown) EngineObject.DestroyNow(note!.Object);
            return isShown;
        }
    }

    /// <summary>The save of each minute goes to the disk beside the game. Whoever saves meanwhile has the last word, also after a failure.</summary>
    [Fact]
    public void A_save_that_nobody_waits_for_is_kept_and_never_replaces_a_later_one()
    {
        SaveSome(coins: 1);
        // The background save holds the even number and the one after it the odd number, 2 and 3
        // up to 58 and 59. An even number on the disk would mean that the older save came last.
        for (var coins = 2; coins < 60; coins += 2)
        {
            Sharks.Currency = coins;
            King._PersistenceManager.SaveMeanwhile();
            Sharks.Currency = coins + 1;
            Assert.True(King._PersistenceManager.SaveNow(false));
            Assert.Equal(coins + 1, Saved());
        }
        var isFull = Directory.CreateDirectory(SaveFile + ".temp.new");
        Sharks.Currency = 70;
        King._PersistenceManager.SaveMeanwhile();
        Assert.False(King._PersistenceManager.SaveNow(false));
        // Both attempts to save 70 failed, so the file still holds 59 from the last round.
        Assert.Equal(59, Saved());
        isFull.Delete();
        // Just over a minute, so the regular save comes round once more and writes the 70.
        StepSeconds(61);
        Restart();
        Assert.Equal(70, Sharks.Currency);

        int Saved()
        {
            // Reads the file into a document of its own, so the running game's values can't hide
            // what is on the disk.
            var document = new PersistenceData("local");
            document.ImportFromBinay(File.ReadAllBytes(SaveFile));
            return Convert.ToInt32(document["StandardCurrency"]);
        }
    }

    [Theory]
    [InlineData(true), InlineData(false)]
    public void Leaving_the_game_saves_what_was_just_bought(bool quits)
    {
        SaveSome(coins: 5000);
        Sharks.currentShark = SharkType.mako;
        // Assert.True serves as the callback, so the test fails if the purchase is refused.
        BuyingProgress.Instance.BuySharkUpgrade(SharkType.mako, 0, Assert.True);
        // Taken after the purchase, so the price is already gone from it. Coins and bite level
        // must come back together, or the player would have paid for nothing or got it free.
        var left = Sharks.Currency;
        if (quits) AppNotices.Quit();
        else AppNotices.Paused = true;
        Restart();
        Assert.Equal((left, SharkType.mako, 1), (Sharks.Currency, Sharks.currentShark, Sharks.GetStats(SharkType.mako).progress.biteLevel));
    }

    /// <summary>Every step of a save, and many points within it, at which the program can die.</summary>
    [Fact]
    public void Killed_at_any_point_of_a_save_it_starts_with_the_last_whole_state()
    {
        const int PointsInFile = 60;
        SaveSome(coins: 8);
        // These bytes hold 8 coins and were written first, but the loop plays them as the save
        // under way, over last with its 7 coins.
        var next = File.ReadAllBytes(SaveFile);
        Sharks.Currency = 7;
        King._PersistenceManager.SaveNow(false);
        var last = File.ReadAllBytes(SaveFile);

        // Follows one save: .temp.new grows, takes the place of .temp, then .new grows and takes
        // the place of the main file. Until that final step the main file is whole and counts, so
        // 7 is expected even when .temp already holds 8.
        foreach (var (reached, temp, coins) in new[] { (".temp.new", last, 7), (".temp", last, 7), (".new", next, 7), ("", next, 8) })
            for (var point = 0; point <= PointsInFile; point++)
            {
                // For .temp and the main file just point 60 is played, the whole file. Both .new
                // files go through 61 lengths, which makes 124 starts in all.
                if (!reached.EndsWith(".new") && point < PointsInFile) continue;   // these take their place in one step
                File.WriteAllBytes(SaveFile, last);
                File.WriteAllBytes(SaveFile + ".temp", temp);
                // Point 0 leaves an empty file, point 30 half of the bytes and point 60 all of
                // them.
                File.WriteAllBytes(SaveFile + reached, next[..(next.Length * point / PointsInFile)]);
                var started = false;
                new PersistenceManager().InitAndLoadPersistence(() => started = true);
                // The callback has to run before InitAndLoadPersistence returns, as no frames are
                // stepped here.
                Assert.True(started);
                Assert.Equal(coins, Sharks.Currency);
            }
    }

    /// <summary>Damage at any point of the save: the copy beside it is as new.</summary>
    [Fact]
    public void Cut_off_anywhere_the_save_is_replaced_by_its_copy()
    {
        SaveSome(coins: 9);
        var whole = File.ReadAllBytes(SaveFile);
        AllowErrors();
        // Tries at most 150 lengths, starting with an empty file. A save of 1500 bytes would be
        // cut at every 11th byte. The whole length is never reached, so each round has real
        // damage.
        for (var length = 0; length < whole.Length; length += 1 + whole.Length / 150)
        {
            // Cleared before each start, so the 9 has to come from the copy and not from the round
            // before.
            Sharks.Currency = 0;
            File.WriteAllBytes(SaveFile, whole[..length]);
            new PersistenceManager().InitAndLoadPersistence(() => { });
            Assert.Equal(9, Sharks.Currency);
        }
    }

    [Fact]
    public void Portals_stay_locked_and_days_never_lie_ahead()
    {
        SaveSome(coins: 1);
        var opens = Clock.Now.AddHours(5);
        PortalLocks.GetTimeLockForPortal("A", default, overrideExistingCooldown: false).NextUnlockTime = opens;
        // Has no waiting time, so there is no lock worth keeping and its key is gone after the
        // restart.
        PortalLocks.GetTimeLockForPortal("Open", default, overrideExistingCooldown: false);
        GameProgress.BizLogic.Past.m_firstGame = Clock.Now.AddDays(3);
        King._PersistenceManager.SaveNow(false);
        Restart();
        Assert.Equal(opens, Assert.Single(PortalLocks.TimeLockedPortals, portal => portal.Key == "A").Value.NextUnlockTime);
        Assert.DoesNotContain("Open", PortalLocks.TimeLockedPortals.Keys);
        // A first game three days ahead can't be true and is brought back to today.
        Assert.Equal(Clock.Now.Date, GameProgress.BizLogic.Past.m_firstGame);
    }

    /// <summary>It was entered while the clock ran years ahead.</summary>
    [Fact]
    public void A_gate_stays_shut_no_longer_than_its_own_time()
    {
        var gate = new TimeLock(TimeSpan.FromHours(12)) { NextUnlockTime = Clock.Now.AddYears(3) };
        Assert.True(gate.IsLocked());
        // 12.1 hours are just past the gate's own 12, while the entered time is still almost three
        // years away. The clock stands still from here on, as now is worked out once.
        var now = Clock.UtcNow.AddHours(12.1);
        Clock.DeviceUtc = () => now;
        Assert.False(gate.IsLocked());
    }

    [Fact]
    public void Keys_of_unknown_owners_stay()
    {
        SaveSome(coins: 1);
        King._PersistenceManager.rixPersistenceData["rix.task.7.v"] = 3;
        King._PersistenceManager.SaveNow(false);
        Restart();
        // The second round shows that a key which was merely loaded is written out again, too.
        King._PersistenceManager.SaveNow(false);
        Restart();
        // The number went in as an int and comes back from the file as a long, hence 3L.
        Assert.Equal(3L, King._PersistenceManager.rixPersistenceData["rix.task.7.v"]);
    }

    /// <summary>Other builds look for these keys, in this order, and take over what they find.</summary>
    [Fact]
    public void A_new_document_holds_every_key_and_a_loaded_one_keeps_what_nobody_here_knows()
    {
        Boot();
        King._PersistenceManager.SaveNow(false);
        var document = King._PersistenceManager.rixPersistenceData;
        var keys = SaveJson.TryRead(document.ToString())!.Keys.ToList();
        // A selection from the document's keys. Other keys between them are ignored, but each of
        // these has to be there and in this order, so moving one breaks the test.
        string[] someInOrder =
        [
            "DataFormatVersion", "GameStats[highestScore]", "LastIAPDone", "RatedThisApp", "FrameRateChanged", "PersistenceCreationBy", "IsAdsFree",
            "DontAskConfirmBuy", "NumSharks", "SharkProgress[33]", "NumInventoryItems", "PermanentDeletedSpawners", "VelkSocial", "IsFirstTime",
            "VelkAnalytics", "SharkOfLibertyPieces", "LiveEventsFacade", "ABTestEquipButton", "SharkSquad_NumSharks", "storeVisits", "Collectables",
            "AppsFlyer", "AgeGate_age", "CloudSaveBonusRewarded", "OfferWall", "DailyRewards", "LastGameRunRecovered", "AreaTransitionPortal", "rix",
        ];
        Assert.Equal(someInOrder, keys.Where(someInOrder.Contains));
        // Read without having been set: a new document already holds a zero for a key as deep as
        // this one.
        Assert.Equal(0, document["VelkAnalytics.Shark[33][20].GemsCollected"]);

        document["ABTestEquipButton"] = 2;
        document["OfferWall.day"] = 4;
        King._PersistenceManager.SaveNow(false);
        Restart();
        // Saves once more after loading, since that is where a value unknown to this program could
        // be dropped.
        King._PersistenceManager.SaveNow(false);
        document = King._PersistenceManager.rixPersistenceData;
        Assert.Equal([2L, 4L], [document["ABTestEquipButton"], document["OfferWall.day"]]);
    }

    [Fact]
    public void Every_item_is_found_again_as_it_was_used()
    {
        Boot();
        var (shop, owned) = (King._Instance._ShopManager, King._Instance._InventoryManager);
        owned.AddItemToInventory("Shark Signal Upgrade1", 1, autoEquip: false, SharkType.none);
        // Items that don't stay in the inventory are left out, as they could not be found again.
        foreach (var item in shop.m_shopItems.Where(static item => !item.removeFromInventory))
        {
            owned.AddItemToInventory(item.id, item.MaxCarryable, autoEquip: false, SharkType.none);
            // An item made for one shark is put on that shark, and everything else on the reef
            // shark.
            owned.SetEquipped(item.sharkExclusivityID == SharkType.none ? SharkType.reef : item.sharkExclusivityID, item.id, true);
        }
        var skin = shop.GetItemFromName("Skin Reef Clownfish")!;
        skin.SkinColor1 = Color.Parse("#102030");
        owned.Interactions.SetShopItemInteractionDescriptionRead("Tie", true);
        // An item with quantity 0 must stay in the list, as losing its entry would change the
        // description.
        owned.TheInventory.FindItemByName("Antidote")!.m_quantity = 0;   // used up
        var before = Describe();

        King._PersistenceManager.SaveNow(false);
        Restart();
        Assert.Equal(before, Describe());
        // Makes sure that the squad line has something in it, since two empty lines would be equal
        // as well.
        Assert.Contains("Baby", before[^1]);

        // Turns everything that has to survive into lines of text: one for each item, one for the
        // descriptions read, and the squad last. The Tie was marked as read and the Bicorne was
        // not, so both answers are covered.
        static List<string> Describe()
        {
            var owned = King._Instance._InventoryManager;
            return
            [
                .. owned.TheInventory.GetAllItems()
                    .Select(item => $"{item.m_name} {item.m_quantity} {item.m_isEnabled} {string.Join(',', item.m_isEquipped)} {item.m_shopItem.m_skinColor1}"),
                $"{owned.Interactions.GetShopItemInteractionDescriptionRead("Tie")} {owned.Interactions.GetShopItemInteractionDescriptionRead("Bicorne")}",
                string.Join('|', owned.Squads.SlotsOf(SharkType.reef)) + owned.Squads.NextIndexOf(SharkType.reef),
            ];
        }
    }

    [Fact]
    public void A_manager_that_fails_costs_the_others_nothing()
    {
        SaveSome(coins: 5);
        var document = King._PersistenceManager.rixPersistenceData;
        document["AreaTransitionPortal"] = "damaged";   // nothing can be written below it
        Sharks.Currency = 6;
        ExpectError("AreaTransitionPortal");
        // Reports success although one manager failed, and the coins of the others reach the disk.
        Assert.True(King._PersistenceManager.SaveNow(false));
        Restart();
        Assert.Equal(6, Sharks.Currency);
    }

    /// <summary>Whole files with a value that nobody can use.</summary>
    [Theory]
    [InlineData("NumSuccessfulUploads", "many"), InlineData("LastPlayedBasicShark", 99), InlineData("LocalSavesCount", "x", 20)]
    public void A_save_that_can_not_be_applied_is_put_aside_for_the_backup(string key, object value, int coins = 10)
    {
        SaveSome(coins: 10);
        // The backup made here holds 10 coins, while the file built below holds 20. The number
        // after the restart tells which of the two was loaded.
        Restart();   // makes the backup
        var document = new PersistenceData("local");
        document.ImportFromBinay(File.ReadAllBytes(SaveFile));
        document["StandardCurrency"] = 20;
        document[key] = value;
        // Exported in the regular way, so the file itself is whole and just the value inside it is
        // unusable.
        var refused = document.ExportToBinay(updateMetaData: true);
        File.WriteAllBytes(SaveFile, refused);
        AllowErrors();
        Restart();
        Assert.Equal(coins, Sharks.Currency);
        Assert.True(King._PersistenceManager.SaveNow(false));
        // In the third case the bad value does no harm, the save is loaded with its 20 coins and
        // nothing is put aside.
        if (coins == 10) Assert.Equal(refused, File.ReadAllBytes(SaveFile + ".damaged"));
    }

    /// <summary>Who has nothing left to play with starts anew, and keeps the old files for somebody who can mend them.</summary>
    [Theory]
    [InlineData(false), InlineData(true), InlineData(false, true)]
    public void Without_a_whole_copy_the_player_may_start_anew(bool isFirstSave, bool isMainGone = false)
    {
        SaveSome(coins: 50);
        if (!isFirstSave) Restart();   // a good start makes the backup
        if (isMainGone) File.Delete(SaveFile);
        var copies = Directory.GetFiles(Folder, "local.sav*");
        // A first save leaves the main file and .temp. A restart adds .backup, and deleting the
        // main file brings it back to two.
        Assert.Equal(isFirstSave || isMainGone ? 2 : 3, copies.Length);
        foreach (var copy in copies) File.WriteAllBytes(copy, [1, 2, 3]);
        AllowErrors();
        Engine.Reset();
        SwitchOn();
        Scenes.Load("Splash");
        // The start stops at a question here, so the test waits for the message and not for the
        // front end.
        StepUntil(static () => Scenes.FindByType<Popup_Message>());
        Step(30);
        // Saving is refused until the player has answered, so no file is overwritten before the
        // choice is made.
        Assert.False(King._PersistenceManager.SaveNow(false));
        Scenes.FindByType<Popup_Message>()!.OnCancelClicked();
        StepUntil(static () => Flow.State == FlowManager.EState.InFrontEnd);
        Assert.Equal(0, Sharks.Currency);
        // Every spoiled file is kept byte for byte under its own name with .damaged added.
        Assert.All(copies, static copy => Assert.Equal([1, 2, 3], File.ReadAllBytes(copy + ".damaged")));
        Sharks.Currency = 5;
        Assert.True(King._PersistenceManager.SaveNow(false));
        Restart();
        // The creation date is today's, so the document is a new one.
        Assert.Equal((5, Texts.Date(Clock.UtcNow)), (Sharks.Currency, Provenance.mPersistenceCreationDate));
    }

    /// <summary>The number of the format has no checksum. A save from elsewhere isn't passed over for the copies of another one.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Another_number_of_the_format_is_damage_where_the_copy_beside_it_is_of_the_same_save(bool isFromElsewhere)
    {
        SaveSome(coins: 50);
        var save = File.ReadAllBytes(SaveFile);
        // Flips one bit of the format's number, so it surely differs from the one that was
        // written.
        save[2] ^= 4;
        if (isFromElsewhere) save[8] ^= 1;   // written in another second
        File.WriteAllBytes(SaveFile, save);
        Engine.Reset();
        SwitchOn();
        Scenes.Load("Splash");
        StepUntil(() => isFromElsewhere ? Scenes.FindByType<Popup_Message>() : King._Instance && Flow.State == FlowManager.EState.InFrontEnd);
        // With the number alone changed, the copy steps in: 50 coins, and saving works. With the
        // time changed as well, the copy counts as another save, so a message appears, nothing is
        // loaded and saving is refused.
        Assert.Equal((!isFromElsewhere, isFromElsewhere ? 0 : 50), (King._PersistenceManager.SaveNow(false), Sharks.Currency));
    }

    [Fact]
    public void A_save_of_a_newer_program_is_never_written_over()
    {
        var newer = new PersistenceData("local") { Version = "99.0.0" };
        // A whole and readable file, so the version is the one thing that speaks against it.
        File.WriteAllBytes(SaveFile, newer.ExportToBinay(updateMetaData: true));
        var bytes = File.ReadAllBytes(SaveFile);

        Scenes.Load("Splash");
        StepUntil(() => King._Instance);
        // Two seconds' worth of frames at 60 a second give the game time to write something if it
        // were going to.
        Step(120);
        Assert.NotNull(Scenes.FindByType<Popup_Message>());
        Assert.False(King._PersistenceManager.SaveNow(false));
        // Compares every byte, as even a rewritten header would mean that the file was touched.
        Assert.Equal(bytes, File.ReadAllBytes(SaveFile));
    }
}
