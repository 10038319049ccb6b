/*
 * Checks the rules for heads on the manager itself, without opening its screens. Open boots the
 * game, loads the head configuration from the game's content and then reads a small save that it
 * builds from the given bag. After that the tests act on the bag, the upgrades, the choices and
 * the effects, which all hang on the one manager instance. The damaged documents go straight to
 * the catalogue's constructor instead.
 */
using static Brinefang.AllHeadNameCate;
using static Brinefang.CameraHeadProperty;
using Record = System.Collections.Generic.Dictionary<string, object?>;

namespace Brinefang.Tests;

/// <summary>The heads that players collect, raise and wear.</summary>
public sealed class HeadTests : FlowTest
{
    /// <summary>
    /// Prefix of the key under which the heads are saved: the manager is given the prefix, and the
    /// record is stored under eventCamera.
    /// </summary>
    const string Event = "event";

    static RixSharkCameraManager Heads => RixSharkCameraManager.Instance;

    /// <summary>
    /// Reads and parses the configuration at each call, which lets a test damage what it gets.
    /// </summary>
    static Record Document()
    {
        var file = SaveJson.TryRead(Content.Text("JsonConfig/SharkHomeConfig")!)!;
        return (Record)((Record)file["remoteConfig"]!)["LocalSharkHome"]!;
    }

    static void Open(params (AllHeadNameCate Kind, int Level, int Count)[] bag)
    {
        Boot();
        Heads.InitSharkCamera(new(Document()), Event);
        // The configuration comes first, then the save. Saved keys count levels from 0, so reef of
        // level 1 is SCamBagreef0 and nHead of level 2 is SCamBagnHead1.
        Heads.ReadPersistence(new(new Record
        {
            [Event + "Camera"] = bag.ToDictionary(static one => $"SCamBag{one.Kind}{one.Level - 1}", static one => (object?)one.Count)
        }));
    }

    /// <summary>
    /// Takes the head from the loaded catalogue, so it is of use after Open and not before.
    /// </summary>
    static CameraHeadNumAdLevel Copies(AllHeadNameCate kind, int level, int count = 1) => new(Heads.Catalogue[kind], level, count);

    [Theory]
    [InlineData("tiger", 2, tiger, 1, 2)]
    [InlineData("nHead_3", 1, nHead, 3, 1)]
    [InlineData("nHead_0", 1, nHead, 1, 0), InlineData("nHead_x", 1, nHead, 1, 0), InlineData("nHead_9", 1, nHead, 1, 0), InlineData("Coins", 5, reef, 1, 0)]
    public void Rewards_find_their_place_in_the_bag(string sku, int amount, AllHeadNameCate kind, int level, int count)
    {
        Open();
        Heads.GiveRewardHeadByPub(sku, amount, 1);
        // The second count sums the whole bag. It shows that a refused name such as nHead_0,
        // nHead_9 or Coins has not put a head in some other place.
        Assert.Equal((count, count), (Heads.Bag.Count(kind, level), Heads.Bag.All.Sum(static one => one.m_num)));
        // The record is the highest level reached, here 1 for the tiger; the other rewards leave
        // it at 0.
        Assert.Equal(kind == tiger ? 1 : 0, Heads.Bag.RecordOf(tiger));
    }

    [Fact]
    public void What_is_saved_comes_back_and_what_is_damaged_was_never_there()
    {
        Open((nHead, 2, 3), (reef, 1, 2), (xeno, 4, 1));
        Heads.Choices.playerChoosePropertyIndex = xeno;
        // Two reefs of level 1 are used up, one as the raised head and one as material, and nHead
        // goes from 3 to 2. The reef record rises to 2.
        Heads.Bag.Raise(Copies(reef, 1), [Copies(reef, 1), Copies(nHead, 2)]);
        var saved = Heads.Save();
        // Goes through text and back, so the values arrive in the types that the parser gives and
        // not in those that Save put in.
        Heads.ReadPersistence(new(new Record { [Event + "Camera"] = SaveJson.TryRead(SaveJson.Write(saved)) }));
        Assert.Equal((2, 0, 1, 2, 4), (Heads.Bag.Count(nHead, 2), Heads.Bag.Count(reef, 1),
            Heads.Bag.Count(reef, 2), Heads.Bag.RecordOf(reef), Heads.Bag.RecordOf(xeno)));
        Assert.Equal(xeno, Heads.Choices.playerChoosePropertyIndex);

        (saved["SCamBagreef1"], saved["SCamBagnHead1"], saved["SCamBagEveryHeMaxLevreef"], saved["SCamChoosePropIn"]) = ("much", -5, new Record(), 99);
        // Each bad entry is dropped by itself: the text and the negative number count as no heads,
        // the record in place of a level counts as 0, and choice 99 falls back to nHead. The
        // untouched xeno is still read.
        Heads.ReadPersistence(new(new Record { [Event + "Camera"] = saved }));
        Assert.Equal((0, 0, 0, 1, nHead), (Heads.Bag.Count(nHead, 2), Heads.Bag.Count(reef, 2),
            Heads.Bag.RecordOf(reef), Heads.Bag.Count(xeno, 4), Heads.Choices.playerChoosePropertyIndex));
    }

    /// <summary>A purchase may be answered late, and twice.</summary>
    [Fact]
    public void Nothing_is_taken_when_something_is_missing()
    {
        Open((reef, 1, 2), (mako, 1, 1));
        // Asks for three reefs, the raised one and two as material, where there are two. Had this
        // call taken anything before it failed, the next one could not succeed.
        Assert.False(Heads.Bag.Raise(Copies(reef, 1), [Copies(reef, 1, 2), Copies(mako, 1)]));
        Assert.True(Heads.Bag.Raise(Copies(reef, 1), [Copies(reef, 1), Copies(mako, 1)]));
        // The same request once more finds its heads gone; one reef of level 2 is what remains.
        Assert.False(Heads.Bag.Raise(Copies(reef, 1), [Copies(reef, 1), Copies(mako, 1)]));
        Assert.Equal([Copies(reef, 2)], Heads.Bag.All);
    }

    [Fact]
    public void Heads_are_sorted_by_what_can_be_made_of_them()
    {
        Open((reef, 1, 3), (reef, 2, 1), (mako, 1, 1), (tiger, 5, 1), (nHead, 2, 1), (hammerhead, 3, 1));
        // Heads that can be raised come first, then the locked ones, then those at the highest
        // level, with higher levels first inside a group. Being ready does not count for the
        // order: mako is not ready and stands between two reefs that are.
        Assert.Equal(
            [
                (reef, 2, Upgrade_ShowItemsStat.canUp, true), (mako, 1, Upgrade_ShowItemsStat.canUp, false),
                (reef, 1, Upgrade_ShowItemsStat.canUp, true), (hammerhead, 3, Upgrade_ShowItemsStat.lockCantUp, false),
                (nHead, 2, Upgrade_ShowItemsStat.lockCantUp, false), (tiger, 5, Upgrade_ShowItemsStat.maxLevel, false),
            ],
            Heads.Upgrades.All().Select(static one => (one.Head.m_nameId, one.m_level, one.m_showStat, one.IsReady)));
        // The stack of three reefs is split: one copy is the head being raised and the other two
        // are offered as material.
        Assert.Equal(
            [(reef, 1, 1, Upgrade_ShowItemsStat.upgradeObject), (reef, 1, 2, Upgrade_ShowItemsStat.canUp), (mako, 1, 1, Upgrade_ShowItemsStat.canUp)],
            Heads.Upgrades.For(Copies(reef, 1)).Select(static one => (one.Head.m_nameId, one.m_level, one.m_num, one.m_showStat)).Take(3));
    }

    [Fact]
    public void The_chosen_head_helps_in_the_next_run()
    {
        Open((xeno, 2, 1), (robo, 1, 1), (wereshark, 5, 1));
        // Fetched once before the loop, so the refresh has to change this same object for the
        // assertions to see it.
        var effects = Heads.cameraGamePlayEffects;
        // The kinds follow one another on the same effects, so the zeros also show that the last
        // bonus was cleared: robo must wipe both fours of xeno.
        foreach (var (kind, expected) in ((AllHeadNameCate, (float, float, float, float, float))[])[(xeno, (4, 4, 0, 0, 0)),
            (robo, (0, 0, -2, 0, 0)), (wereshark, (0, 0, 0, 10, 5)), (tiger, default), (nHead, default)])
        {
            Heads.Choices.playerChoosePropertyIndex = kind;
            Heads.RefreshCameraGamePlayEffects();
            Assert.Equal(expected, (effects.m_boostBonus, effects.m_spawnerResetCoolDownModifier,
                effects.m_gravityScale, effects.m_food, effects.m_goldRushDuration));
        }
    }

    [Fact]
    public void Bonuses_are_told_as_they_are()
    {
        Open();
        // Fractions are shown as percent and gravity with a minus, so 0.05 reads as -5%. The
        // golden rush is told in seconds, with 2.5 left as it is.
        Assert.Equal("重力 -5%", HeadChoices.GetHeadPropertyDesc([(gravity, 0.05f)], needColor: false, neednewline: false));
        Assert.Equal("耐饿 +15%\n黄金狂潮 +2.5秒", HeadChoices.GetHeadPropertyDesc([(bold, 0.15f), (super, 2.5f)], needColor: false, neednewline: true));
    }

    /// <summary>It may come from a server.</summary>
    [Theory]
    [InlineData("sharkCameraConfig", "mako", null), InlineData("sharkCameraConfig", "whale", "mako"),
        InlineData("sharkCameraConfig", "reef", "mako"), InlineData("sharkCameraUpgrade", "u4", null)]
    public void A_damaged_document_brings_no_heads(string table, string key, string? likeThat)
    {
        Boot();
        Step(5);
        var document = Document();
        var entries = (Record)document[table]!;
        // When the table has no such key and no entry is to be copied, its last entry is emptied,
        // so that an existing one is damaged.
        if (!entries.ContainsKey(key) && likeThat is null) key = entries.Keys.Last();
        // Either an empty entry, or the entry of mako under a key that is not its own.
        entries[key] = likeThat is null ? new Record() : entries[likeThat];
        Assert.ThrowsAny<FormatException>(() => new HeadCatalogue(document));
    }
}
