namespace Brinefang.Tests;

/// <summary>The fish that have ways of their own.</summary>
public sealed class FishKindTests : CreatureTest
{
    [Fact]
    public void A_seal_pup_holds_on_and_drains()
    {
        // The bite itself does no damage here, so what is lost while the seal holds on is its
        // drain. At 20 in 3 s, 2.5 s take about 16.7, and hunger adds the rest.
        var seal = Make<AIBabySeal>("Fish/PF_BabySealEnemy", -0.8f, 0,
            one => (one.m_lungeAttack, one.m_damagePointRadius, one.m_playerAttackDamage) = (false, 1, 0));
        StepSeconds(0.6f);
        Assert.Equal(AI.State.idle, seal.state);
        Assert.False(seal.CanBeBitten());
        Assert.InRange(Lost(() => StepSeconds(2.5f)), 16, 23);   // 20 in 3 seconds, and hunger
        StepSeconds(0.6f);
        Assert.Equal(AI.State.wander, seal.state);
        Assert.True(seal.CanBeBitten());
    }

    [Fact]
    public void A_flying_fish_leaps_when_it_flees()
    {
        var fish = Make<AIFlyingFish>("Fish/PF_FlyingFish", 2);
        // Shark and fish are put just below the surface, the fish 1 above the shark, so that its
        // flight can carry it out of the water. The evade time of 10 s outlasts the 2 s watched.
        Shark.Transform.Position = new Vector3(0, -4, 0);
        fish.Transform.Position = new Vector3(2, -3, 0);
        fish.m_evadeTimeout = 10;
        var highest = -3f;
        var spread = false;
        for (var frame = 0; frame < 120; frame++, Step())
        {
            highest = MathF.Max(highest, fish.Transform.Position.Y);
            // The two models must swap in the same frame: wings shown and the swimming body
            // hidden.
            spread |= fish.Object.Child("Flying")!.Active && !fish.Object.Child("Model")!.Active;
        }
        Assert.True(highest > 1 && spread);
        Assert.True(fish.Object.Child("Model")!.Active);
    }

    [Theory]
    [InlineData(SharkType.reef, true)]      // can't eat it
    [InlineData(SharkType.mako, false)]
    public void Jellyfish_sting_those_who_can_not_eat_them(SharkType shark, bool stung)
    {
        // Set before the jellyfish is made. The loss must pass 4 to count as a sting, which hunger
        // alone doesn't reach in a second.
        Stats.Current.currentGameplaySharkType = shark;
        Make<AIJellyfish>("Jellyfish/PF_Jellyfish1", 0);
        Assert.Equal(stung, Lost(() => StepSeconds(1)) > 4);
    }

    [Fact]
    public void A_puffer_puffs_up_before_a_shark_and_is_too_large_then()
    {
        var puffer = Make<AIPufferFish>("Fish/PF_PufferFish", 12);
        var edible = puffer.Get<Edible>()!;
        // The size before puffing up, kept for the comparison below. The puffer starts 12 away,
        // too far to be alarmed.
        var slim = puffer.Transform.LocalScale.X;
        Assert.False(edible.useMinSharkType);
        StepSeconds(1);
        puffer.Transform.Position = Shark.position + new Vector3(3, 0, 0);
        Step(3);
        Assert.True(edible.useMinSharkType);
        StepSeconds(1);
        Assert.True(puffer.Transform.LocalScale.X > 1.2f * slim);
        // No frame passes during this call, so the 10 come from the failed bite alone.
        Assert.InRange(Lost(() => puffer.OnFailedBite(Shark.eater, true)), 10, 10.1f);
    }

    [Fact]
    public void A_lionfish_shows_its_spines_for_a_while()
    {
        var fish = Make<AILionfish>("Fish/PF_Lionfish", 12);
        var clips = fish.Get<LionfishAnimControl>()!;
        // The spines stay out for 2 s, so they are checked after 1.9 s and after 2.1 s.
        fish.OnFailedBite(null, false);
        StepSeconds(1.9f);
        Assert.True(clips.spikesOut);
        StepSeconds(0.2f);
        Assert.False(clips.spikesOut);
    }

    [Fact]
    public void A_sailfish_stabs_once_in_two_seconds()
    {
        var fish = Make<AISailfish>("Fish/PF_Sailfish", 0, 0, one => one.m_disableMovement = true);
        // Moves the whole fish by the gap between shark and bill tip, before each step, so contact
        // never breaks. The first 110 frames are about 1.8 s and hold one stab of 12; a second
        // would make 24. The next 60 frames pass the 2 s mark and bring one more.
        void KeepBillInShark() => fish.Transform.Position += Shark.position - fish.Object.Find("BillTip")!.Transform.Position;
        Assert.InRange(Lost(() => { for (var frame = 0; frame < 110; frame++, Step()) KeepBillInShark(); }), 12, 18);
        Assert.InRange(Lost(() => { for (var frame = 0; frame < 60; frame++, Step()) KeepBillInShark(); }), 12, 15);
    }

    [Fact]
    public void An_enemy_shark_uses_its_power_in_bursts()
    {
        var shark = new SceneObject("Enemy");
        shark.Transform.Position = new Vector3(100, -50, 0);
        var power = shark.Add<Power>();
        // Inactive while the control is added, so that it has its ability before it wakes up.
        shark.SetActive(false);
        shark.Add<AbilityControlAI>().m_ability = power;
        shark.SetActive(true);
        var prey = Prey(shark.Transform.Position + new Vector3(5, 0, 0));

        // Counted from the start, the power is off at 3.9 s, on at 4.1 s, off at 6.1 s and on
        // again at 14.1 s.
        StepSeconds(3.9f);
        Assert.False(power.On);
        StepSeconds(0.2f);
        Assert.True(power.On);
        StepSeconds(2);          // bursts last 1 to 2 seconds, pauses 8
        Assert.False(power.On);
        StepSeconds(8);
        Assert.True(power.On);
        shark.Get<AbilityControlAI>()!.RestartCycle(10);
        Assert.False(power.On);
        // Without prey no burst begins, even though 12 s are more than the 10 s of the restarted
        // pause.
        EngineObject.DestroyNow(prey.Object);
        StepSeconds(12);
        Assert.False(power.On);
    }

    sealed class Power : AbilityControl
    {
        public bool On { get; private set; }
        /// <summary>
        /// The assignment is also the result, so each request is reported as granted.
        /// </summary>
        public override bool SetAbility(bool turnOn) => On = turnOn;
    }

    [Fact]
    public void An_octopus_leaves_ink_and_tires()
    {
        var octopus = Make<AIGifthulu>("Fish/PF_Giftopus", 3);
        StepSeconds(0.5f);
        Assert.Equal(AI.State.evade, octopus.state);
        Assert.Single(Scenes.FindAllByType<ParticleSystem>().FindAll(static one => one.Name == "GiftopusInk"));
        // Taken far away so that the flight ends; the ink cloud outlives the flight and must be
        // gone 5 s after the move.
        Shark.Transform.Position = Middle - new Vector3(60, 0, 0);
        StepSeconds(1);
        Assert.Equal(AI.State.wander, octopus.state);
        StepSeconds(4);
        Assert.Empty(Scenes.FindAllByType<ParticleSystem>().FindAll(static one => one.Name == "GiftopusInk"));
    }
}
