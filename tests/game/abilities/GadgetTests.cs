/*
 * Puts accessories on a reef shark and checks what each does over time: protection, hiding,
 * stunning, sucking and looks. Most tests begin with Wear, which fills the list of worn
 * accessories and then starts the shark, and go on by stepping frames or seconds. HealthLostToBite
 * is the common probe for protection, but it is a real attack and so changes what it measures. The
 * last two tests need no worn accessory and call Play directly, one for an aura that is attached
 * by hand and one for babies on show.
 */
namespace Brinefang.Tests;

public sealed class GadgetTests : SharkTest
{
    public GadgetTests() => App.ms_spawnerManager = new SceneObject("SpawnerManager").Add<SpawnerManager>();

    void Wear(params string[] items)
    {
        // The accessories go into the list before Play, and two frames pass before a test looks at
        // them.
        foreach (var item in items) App.ms_InventoryManager.m_inGameAccessoryRefs.Add(Content.Load<Accessory>("Prefabs/Accessories/PF_" + item)!);
        // A fixed top speed for the reef shark, which Play uses by default.
        Stats.GetStats(SharkType.reef).speedMax = 12;
        Play();
        Step(2);
    }

    /// <summary>
    /// A bare object with a kind and a species, enough to be named as the attacker.
    /// </summary>
    static SceneObject Barracuda(Vector3 at)
    {
        var enemy = new SceneObject("Barracuda");
        enemy.Transform.Position = at;
        var kind = enemy.Add<TypeAttributes>();
        (kind.ID, kind.m_species) = (TypeAttributes.TypeID.barracuda, [TypeAttributes.Species.fish]);
        return enemy;
    }

    /// <summary>
    /// Bites for 20 from just above the shark and returns the health that is gone, so 0 means that
    /// something stopped the bite. Each call has effects: it uses up a swimming ring and ends a
    /// cloak.
    /// </summary>
    float HealthLostToBite()
    {
        var before = Shark.healthPower;
        Shark.Wounds.OnAttackDamage(20, Barracuda(Shark.position + Up(1)), Player.DamageBlood.none, true);
        return before - Shark.healthPower;
    }

    [Fact]
    public void Spikes_come_out_now_and_then_and_bites_do_nothing_while_they_are()
    {
        Wear("SpikeMail");
        Assert.True(HealthLostToBite() > 0);
        // The spikes are in at the start, out after 7.5 seconds and in again after 13.
        StepSeconds(7.5f);
        Assert.Equal(0, HealthLostToBite());
        StepSeconds(5.5f);
        Assert.True(HealthLostToBite() > 0);
    }

    [Fact]
    public void A_swimming_ring_takes_one_bite_and_shoots_away_with_the_shark()
    {
        Wear("DonutFloat");
        var start = Shark.position;
        // The bite costs no health but uses up the ring, and that sends the shark off: no key is
        // held, yet it is more than 5 away a second later.
        Assert.Equal(0, HealthLostToBite());
        StepSeconds(1);
        Assert.True(Vector3.Distance(start, Shark.position) > 5);
        StepSeconds(1.5f);
        Assert.True(HealthLostToBite() > 0, "It is empty");
        // The ring is back 13.5 seconds after the first bite, whatever the second did.
        StepSeconds(11);
        Assert.Equal(0, HealthLostToBite());
    }

    [Fact]
    public void Santa_hops_in_his_saddle_while_the_shark_lies_on_a_beach()
    {
        Wear("SantaRider");
        var saddle = Shark.GetInChildren<HoveringBounce>()!.Transform;
        var seat = saddle.LocalPosition;
        Shark.Shore.m_slides = true;   // it lies still
        var island = new SceneObject("Island");
        island.Add<BoxCollider>().Size = new(200, 2, 4);
        Shark.Transform.Position = new(0, 2, 0);
        // The saddle has to rise 0.35 above its seat, so a small tremble doesn't count as a hop.
        StepWhile(() => saddle.LocalPosition.Y < seat.Y + 0.35f);
        // Far below the island the shark no longer touches it, and three frames later the saddle
        // has to be exactly where it was.
        Shark.Transform.Position = new(0, -50, 0);
        Step(3);
        Assert.Equal(seat, saddle.LocalPosition);
    }

    [Fact]
    public void The_spike_mail_takes_the_colour_of_the_skin_that_is_worn_with_it()
    {
        // The mail comes first in the list, and still has to end up in the colour of the skin
        // after it.
        Wear("SpikeMail", "SkinReefClownfish");
        var skin = Content.Load<Accessory>("Prefabs/Accessories/PF_SkinReefClownfish")!.m_skinColor;
        Assert.Equal(skin, Shark.GetInChildren<SpikeMail>()!.GetInChildren<MeshRenderer>()!.Material.Values.Color("_TintColor"));
    }

    [Fact]
    public void A_cloak_gives_back_the_colours_that_it_has_hidden()
    {
        Wear("CloakingDevice", "SpikeMail");
        var mail = Shark.GetInChildren<SpikeMail>()!.GetInChildren<MeshRenderer>()!;
        // Compared by reference: the cloak swaps the set of values for another, and has to put
        // back the very same object. An equal copy would fail.
        var colours = mail.Material.Values;
        Shark.Gear.CloakingDev!.EnableDevice();
        Assert.NotSame(colours, mail.Material.Values);
        Shark.Gear.CloakingDev.DisableDevice();
        Assert.Same(colours, mail.Material.Values);
    }

    [Fact]
    public void A_balloon_bursts_with_what_it_touches_and_is_replaced()
    {
        Wear("Balloons");
        Assert.Equal(4, Balloons().Count);
        // The prey appears right on the first balloon, so they touch without either having to
        // move.
        var prey = Prey(Balloons()[0].Transform.Position);
        Step(3);
        // By now the prey may be dying or already destroyed; both will do.
        Assert.True(!prey || prey.isDying);
        Assert.Equal(3, Balloons().Count);
        StepSeconds(5.2f);
        Assert.Equal(4, Balloons().Count);

        // Counts in all scenes, so it also finds balloons that don't hang below the shark.
        static List<TriggerKillEnemies> Balloons() => Scenes.FindAllByType<TriggerKillEnemies>();
    }

    [Fact]
    public void Balloons_shrink_away_while_their_shark_goes_elsewhere()
    {
        Wear("Balloons");
        var (bunch, balloon) = (Shark.GetInChildren<BalloonSpawner>()!, Scenes.FindByType<TriggerKillEnemies>()!.Transform);
        bunch.BeginTransition();
        StepSeconds(1.1f);
        // After 1.1 seconds the balloon has to be almost nothing in size and drawn in to the
        // middle of the shark.
        Assert.InRange(balloon.LocalScale.X, 0, 0.01f);
        Assert.InRange(Vector3.Distance(balloon.Position, Shark.position), 0, 0.1f);
        bunch.EndTransition();
        Step(2);
        // Coming back takes no time: two frames later it has its exact full size.
        Assert.Equal(Vector3.One, balloon.LocalScale);
    }

    [Fact]
    public void A_quiet_shark_is_hidden_until_it_is_hurt()
    {
        Wear("CloakingDevice", "Sunglasses");
        // Still visible after 4 seconds of quiet and hidden after 5.5, so the cloak comes in
        // between. The bite below ends it and the wait begins again.
        StepSeconds(4);
        Assert.True(Shark.Wounds.IsAttackable());
        StepSeconds(1.5f);
        Assert.True(Shark.Wounds.IsCloaking && !Shark.Wounds.IsAttackable());
        HealthLostToBite();
        Assert.True(!Shark.Wounds.IsCloaking && Shark.Wounds.IsAttackable());
        StepSeconds(5.5f);
        Shark.Holds.ReleaseAll();   // as at a change of area
        Assert.False(Shark.Wounds.IsCloaking);
    }

    [Fact]
    public void A_laser_stuns_the_nearest_prey()
    {
        Wear("Laser");
        // The prey is almost 10 units away, and the test has passed once the stun ends the wait.
        var prey = Prey(Shark.position + new Vector3(9, 4, 0));
        StepWhile(() => !prey.Status.IsLaserStunned());
    }

    [Fact]
    public void A_charged_vortex_waits_for_a_press_and_sucks_for_five_seconds()
    {
        Wear("Vortex250");
        // Long enough to charge, yet nothing may happen before the key is pressed.
        StepSeconds(10.5f);
        Assert.False(Shark.Gear.isVortexSuctionActive);
        var prey = Prey(Shark.position + Shark.Transform.Right * 3);
        Hold(Key.LeftShift);
        Step(5);
        Release(Key.LeftShift);
        Assert.True(Shark.Gear.isVortexSuctionActive);
        Assert.True(prey.Status.IsVortexStunned());
        // Just over the five seconds for which it sucks.
        StepSeconds(5.2f);
        Assert.False(Shark.Gear.isVortexSuctionActive);
    }

    [Fact]
    public void A_vacuum_sucks_garbage_in_and_leaves_fish_alone()
    {
        Wear("GGJVacuum");
        // Both lie about 3 units in front of the shark, so the fish isn't spared for being out of
        // reach.
        var (fish, garbage) = (Prey(Shark.position + new Vector3(3, 1, 0)), Garbage(Shark.position + new Vector3(3, 0, 0)));
        StepWhile(() => garbage && !garbage.isDying);
        Assert.False(fish.Status.IsVortexStunned());

        static Edible Garbage(Vector3 at) => Content.Load<SceneObject>("Prefabs/Hazards/PF_GarbageCan")!.Instantiate(position: at).Get<Edible>()!;
    }

    [Fact]
    public void Fish_that_turned_into_pots_of_gold_come_back_after_the_rush_unless_somebody_ate_them()
    {
        Play();
        var aura = Content.Load<SceneObject>("Prefabs/Powers/PirateLuck")!.Instantiate(Shark.Object).Get<GreenAura>()!;
        // At 100 both fish turn, so the test doesn't hang on chance.
        aura.m_convertChance = 100;
        // One to the left and one to the right of the shark, so that each pot can be told by its
        // side.
        var fish = new[] { -1.5f, 1.5f }.Select(x => Prey(Shark.position + new Vector3(x, 2, 0))).ToList();
        foreach (var one in fish) one.Get<TypeAttributes>()!.m_species = [TypeAttributes.Species.fish];
        Shark.GoldRush.IsGoldRush = true;
        Step(2);
        // The fish are only switched off, not destroyed, or they couldn't come back.
        Assert.All(fish, static one => Assert.False(one.Object.Active));
        var pots = Scenes.FindAllByType<Edible>().FindAll(static one => one.TypeID == TypeAttributes.TypeID.goldPot);
        // The pot on the left stands for fish[0]. Once it is eaten, that fish has to be gone for
        // good when the rush ends.
        pots.Find(pot => pot.position.X < Shark.position.X)!.OnBitten(Shark.eater,
            Edible.KillStyle.instagibs, new KillAccumulator(Shark.position, 0, isBite: true));
        Shark.GoldRush.IsGoldRush = false;
        Step(2);
        Assert.False(fish[0]);
        Assert.True(fish[1] && fish[1].Object.Active);
    }

    [Fact]
    public void On_show_babies_swim_beside_their_shark_until_they_are_sent_away()
    {
        Play();
        var places = Shark.Get<AttachPointController>()!;
        var baby = Content.Load<Accessory>("Prefabs/Accessories/PF_BabyNarwhal")!;
        // Set on the loaded prefab, because the baby is later sent away by this name.
        baby.m_shopItemId = "Baby Narwhal";
        // Place 4 gives nothing, place 1 gives a baby.
        Assert.Null(places.EquipSecondaryBaby(Stats.GetStats(SharkType.reef), baby, 4));
        var shown = places.EquipSecondaryBaby(Stats.GetStats(SharkType.reef), baby, 1);
        Step(2);
        Assert.True(shown && shown.Active);
        // Returns the name of the baby it has sent away, and null when there is none of that name.
        Assert.Equal("Baby Narwhal", places.RemoveSecondaryBaby("Baby Narwhal"));
        Assert.Null(places.RemoveSecondaryBaby("Baby Narwhal"));
        Step();
        Assert.False(shown);
    }
}
