namespace Brinefang;

/// <summary>What the clip that plays means for the shark, and which one follows.</summary>
public sealed class Clips : SharkPart
{
    const float ViewOfPrey = 3;   // added to its size: with prey that near it bites instead of turning with style

    public bool m_useStomp;

    /// <summary>It also eats while it shoots or reels from a hit.</summary>
    public bool m_bitesWhileShooting;

    /// <summary>It has clips for walking and standing in the middle of a shot.</summary>
    public bool m_walksWhileShooting;

    /// <summary>Another body takes over at the end of its transformation.</summary>
    public bool m_swimsOnceChanged;

    /// <summary>How it stands on land.</summary>
    public AnimControl.AnimID m_standing = AnimControl.AnimID.idle;

    /// <summary>Its long body trails behind only where it is made to.</summary>
    public bool m_stopTailMovement;

    readonly List<Collider> found = [];
    EelPartFollow? m_snakeMovement;

    protected override void OnCreate() => m_snakeMovement = GetInChildren<EelPartFollow>(inactiveToo: true);

    /// <summary>The long body follows the head, unless its tail is made to stay still.</summary>
    public void ActivateSnakeMovement(bool value)
    {
        if (m_snakeMovement) m_snakeMovement.Enabled = value || !m_stopTailMovement;
    }

    internal void Tick()
    {
        if (!Shark.Death.OutlastsClip()) Follow(Shark.animControl.isFinished);
        Shark.Shore.LetGoWhenUp();
    }

    void Follow(bool finished)
    {
        var clips = Shark.animControl;
        if (Shark.deathState == Player.DeathState.animating && (finished || clips.state != AnimControl.State.die))
        {
            Shark.Death.HandOver();   // also when something has cut the clip short: the run waits for it
            return;
        }
        switch (clips.state)
        {
            case AnimControl.State.swim:
                if (Shark.Bite.BitesAll.IsOn) Shark.Bite.BiteKill();
                else Swim();
                break;
            case AnimControl.State.attack:
                if (finished) EndAttack();
                Shark.Bite.BiteKill();
                break;
            case AnimControl.State.saw or AnimControl.State.roar:
                Shark.Bite.BiteKill();
                break;
            case AnimControl.State.hitReact or AnimControl.State.shoot:
                if (Shark.Bite.BitesAll.IsOn || m_bitesWhileShooting || Shark.Powers.canFlamethrow) Shark.Bite.BiteKill();
                if (finished) clips.PlaySwim(0);
                break;
            case AnimControl.State.shake when !Shark.eater.isShaking:
                clips.PlaySwim(0);
                Signals.Silence(Shark.audioSourceMouth);
                break;
            case AnimControl.State.beached when !m_useStomp:
                Shark.Bite.CheckStartBiteAttempt();
                break;
            case AnimControl.State.turn when finished:
                EndTurn();
                break;
            case AnimControl.State.transform when finished && m_swimsOnceChanged:
                clips.PlaySwim(0);
                break;
            case AnimControl.State.wade when finished:
                clips.PlayBeached(Shark.MovementControl.m_walkSpeedMultiplier);
                break;
            case AnimControl.State.lay when finished:
                clips.PlaySwim(0);
                break;
        }
    }

    void Swim()
    {
        Shark.Bite.CheckStartBiteAttempt();
        if (Shark.MovementControl.requestStartTurn) Shark.animControl.PlayTurn(Shark.MovementControl.requestTurnType);
    }

    void EndAttack()
    {
        var clips = Shark.animControl;
        if (Shark.Shore.isBeached)
        {
            var stands = Shark.velocity.X == 0 && clips.IsAnimAvailable(AnimControl.AnimID.idle);
            clips.PlaySimpleLoop(AnimControl.State.beached, stands ? AnimControl.AnimID.idle : AnimControl.AnimID.beached);
        }
        else if (Shark.Boost.m_hasFastSwim && Shark.Boost.isBoosting && Shark.Boost.boostPower > 0) clips.PlayFastSwim();
        else clips.PlaySwim(0);
        Shark.Bite.EndBite();
    }

    /// <summary>The clip has shown the half turn; now the body takes it over, and the bones give it back.</summary>
    void EndTurn()
    {
        var clips = Shark.animControl;
        var half = PlayerMovementControl.HalfTurn(clips.turnType);
        Shark.Transform.Rotation *= half;
        Shark.MovementControl.FixRotAtEndOfTurnAnim(half);
        if (clips.rootBone) clips.rootBone.LocalRotation = half * clips.rootBone.LocalRotation;
        clips.PlaySwim(0);
    }

    /// <summary>On land only those turn with style that slide there as if they swam.</summary>
    internal void CheckDisableTurnAnims()
    {
        Physics.OverlapSphere(Shark.position, App.ms_sharkStats.Current.sharkSize + ViewOfPrey, found, GameLogic.layerBitsEdible);
        Shark.MovementControl.turnAnimEnabled = found.Count == 0 && !Shark.Jets.isJetPackFlying
            && (!Shark.Shore.isBeached || (Shark.Shore.SlidesOnLand && !Shark.MovementControl.m_canWalk));
    }

    /// <summary>Walkers have clips for standing and for walking, in the middle of a shot too.</summary>
    internal void PlayWalk(bool isWalking)
    {
        var clips = Shark.animControl;
        var state = clips.state;
        if (state == AnimControl.State.shoot && m_walksWhileShooting)
            clips.PlaySimpleLoop(state, isWalking ? AnimControl.AnimID.custom1 : AnimControl.AnimID.custom3);
        if (state != AnimControl.State.beached) return;
        ActivateSnakeMovement(isWalking);
        if (clips.IsAnimAvailable(m_standing)) clips.PlaySimpleLoop(state, isWalking ? AnimControl.AnimID.beached : m_standing);
    }
}
