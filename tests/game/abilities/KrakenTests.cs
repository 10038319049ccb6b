/*
 * Plays the kraken and checks how its powers overlap: the lashing whips of the button, the drill
 * of the boost, the saw of the gold rush and the crushing of boats. PlayKraken sets the scene,
 * then keys, score and the button start the powers, and StepWhile waits for the clip or the hold
 * that shows how far they have come. A leap in score starts a gold rush, and GoldRushDuration has
 * to be set before it. The clip state shows which power has the shark at the moment.
 */
namespace Brinefang.Tests;

public sealed class KrakenTests : SharkTest
{
    /// <summary>
    /// Adds nothing to AI, and exists so that prey can be given one.
    /// </summary>
    sealed class Drifter : AI;

    static Edible PreyAhead(Vector3 at) => Prey(at, static one => one.Add<Drifter>());

    void PlayKraken(Vector3? at = null)
    {
        App.ms_spawnerManager = new SceneObject("SpawnerManager").Add<SpawnerManager>();
        Play(SharkType.kraken, at, template: Content.Load<SceneObject>("Prefabs/Sharks/PF_PlayerSharkKraken"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void It_saws_through_a_whole_gold_rush(bool lashesFirst)
    {
        PlayKraken();
        if (lashesFirst) Shark.Powers.OnAcivateUltimateAbility();
        // Lashing first uses up part of the rush, so it gets 6 seconds instead of 3 to leave time
        // for the saw.
        Shark.GoldRush.GoldRushDuration = lashesFirst ? 6 : 3;
        GameLogic.playerScore += 10_000_000;
        Hold(Key.D);
        StepWhile(() => Clips.state != AnimControl.State.saw);
        StepSeconds(0.3f);
        // Nine units ahead in the direction in which the shark swims, so the saw runs into it.
        var prey = PreyAhead(Shark.position + Shark.Transform.Right * 9);
        StepWhile(() => prey && !prey.isDying);
        StepSeconds(0.5f);
        Assert.Equal(AnimControl.State.saw, Clips.state);
        StepSeconds(3);
        Assert.Equal(AnimControl.State.swim, Clips.state);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Death_draws_its_whirling_arms_in(bool isSawing)
    {
        PlayKraken();
        var arms = Shark.Get<KrakenVFXController>()!;
        // The gold rush brings out the saw and Shift the drill; each has its own effect and its
        // own object that kills.
        var (whirl, kills) = isSawing ? (arms.m_sawVfx, arms.m_sawCollision) : (arms.m_drillVfx, arms.m_drillCollision);
        if (isSawing) GameLogic.playerScore += 10_000_000;
        Hold(Key.D);
        StepSeconds(0.3f);
        if (!isSawing) Hold(Key.LeftShift);
        // Waits until the arms can kill and have stopped changing, so that death meets them fully
        // out.
        StepWhile(() => !kills.Active || whirl.IsChanging);
        Shark.healthPower = 0;
        StepWhile(() => !Shark.isDead);
        StepSeconds(1);
        Assert.False(kills.Active || whirl.Object.Active || arms.m_voice.IsPlaying);
    }

    [Fact]
    public void Its_whips_outlast_a_gold_rush()
    {
        PlayKraken();
        // The rush lasts one second and the button is pressed halfway through it, so the whips are
        // still going when it ends.
        Shark.GoldRush.GoldRushDuration = 1;
        GameLogic.playerScore += 10_000_000;
        StepSeconds(0.5f);
        Shark.Powers.OnAcivateUltimateAbility();
        StepWhile(() => Shark.GoldRush.IsGoldRush);
        Assert.Equal(AnimControl.State.whip, Clips.state);
        StepSeconds(3);
        Assert.Equal(AnimControl.State.swim, Clips.state);
    }

    [Fact]
    public void Whoever_dies_while_it_lashes_about_dies_of_its_whips()
    {
        PlayKraken();
        Shark.Powers.OnAcivateUltimateAbility();
        // No frame lies between the button and this check, so the cause has to change at once.
        Assert.Equal(Edible.DeathCause.Whip, Shark.Bite.GetDeathCause());
        StepSeconds(4);
        Assert.Equal(Edible.DeathCause.Eaten, Shark.Bite.GetDeathCause());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void It_grabs_a_boat_and_crushes_it(bool isInterrupted)
    {
        PlayKraken(at: new(0, -4, 0));
        var boat = Content.Load<SceneObject>("Prefabs/Boats/PF_FishingBoat")!.Instantiate(position: new(12, -0.5f, 0));
        Hold(Key.D);
        // Carried is on from the grab until the boat is let go or crushed.
        StepWhile(() => !Shark.Holds.Carried.IsOn);
        Release(Key.D);
        StepWhile(() => Clips.state != AnimControl.State.boatCrush);
        // An interruption frees the boat alive. Left alone, the kraken holds on until the boat is
        // dying or gone, and this is why the check below expects isInterrupted itself.
        if (isInterrupted) Shark.Holds.ReleaseAll();
        else StepWhile(() => Shark.Holds.Carried.IsOn);
        Assert.Equal(isInterrupted, boat && !boat.Get<Edible>()!.isDying);
        Assert.True(Shark.MovementControl.Enabled && Shark.CachedCollider.Enabled);
        // The grab may move the shark in depth; afterwards it has to be back in the plane of play.
        Assert.Equal(0, Shark.position.Z, 0.01f);
    }

    [Fact]
    public void A_gold_rush_that_begins_while_it_holds_a_boat_saws_on()
    {
        PlayKraken(at: new(0, -4, 0));
        Content.Load<SceneObject>("Prefabs/Boats/PF_FishingBoat")!.Instantiate(position: new(12, -0.5f, 0));
        Hold(Key.D);
        StepWhile(() => Clips.state != AnimControl.State.boatCrush);
        // The rush begins while the crush still has the shark, so the saw has to wait and then
        // take over as soon as the boat is gone.
        GameLogic.playerScore += 10_000_000;   // a companion has eaten
        StepWhile(() => Shark.Holds.Carried.IsOn);
        Assert.Equal(AnimControl.State.saw, Clips.state);
    }

    [Fact]
    public void Another_shark_changes_its_colour_until_it_has_gone()
    {
        PlayKraken();
        var skin = Shark.GetInChildren<Model>()!.Material.Values;
        var own = skin.Color("_ColorR");
        var rival = PreyAhead(Shark.position + new Vector3(5, 3, 0));
        // It has to be a shark, since that is what the kraken changes colour for.
        rival.Get<TypeAttributes>()!.m_species = [TypeAttributes.Species.shark];
        // 1 is the far end of the blend and 0 the kraken's own colour.
        StepWhile(() => !Shark.Get<ChangeSkin>()!.BlendTextureFinished(1));
        // Green has to differ by more than 0.1 here and to be back within 0.001 at the end.
        Assert.NotEqual(own.G, skin.Color("_ColorR").G, 0.1f);
        SceneObject.Destroy(rival.Object);
        StepWhile(() => !Shark.Get<ChangeSkin>()!.BlendTextureFinished(0));
        Assert.Equal(own.G, skin.Color("_ColorR").G, 0.001f);
    }
}
