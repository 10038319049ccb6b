/*
 * Measures the water above the ground under a person, picks swim, wade or walk from that depth,
 * starts the matching clip and works out the height to hold. Find has to run before UpdateMode,
 * SetMode or UpdateFixedY, since they use the clips that it stores. UpdateMode does the whole
 * round, while UpdateFixedY without arguments refreshes the height and leaves the mode alone.
 */
namespace Brinefang;

/// <summary>Whether a person swims, wades or walks, by the depth of the water below, and the height that goes with it.</summary>
public sealed class Footing(AISwimmer person)
{
    const float m_groundScanDepth = 20, m_wadeDepth = 1, m_walkDepth = 0.3f;

    SwimmerAnimControl clips = null!;
    Emitter? splashes;

    public AISwimmer.Mode mode { get; private set; } = AISwimmer.Mode.none;

    /// <summary>The height to hold.</summary>
    public float fixedY { get; private set; }

    public bool IsInWater => mode is AISwimmer.Mode.swim or AISwimmer.Mode.wade;

    internal void Find(SwimmerAnimControl control)
    {
        clips = control;
        // Spawned once without an end; from then on SetMode pauses it and lets it run.
        splashes = ParticleManager.SpawnAttached(ParticleManager.ID.swimmerSplash, person.Transform, float.PositiveInfinity);
    }

    float GroundBelow() => GameLogic.GetGroundHeight(person.Transform.Position + new Vector3(0, 1, 0), m_groundScanDepth);

    internal void UpdateMode()
    {
        var ground = GroundBelow();
        var wanted = ModeAt(GameLogic.WaterHeight - ground);
        // A change waits while a transition or a turn plays, and as mode stays as it was, the next
        // call tries again. Depth never gives dance or pray, so a call in one of these ends it.
        if (wanted != mode && !clips.isInTransition && clips.state != AnimControl.State.turn) SetMode(wanted);
        UpdateFixedY(ground);
    }

    AISwimmer.Mode ModeAt(float depth)
    {
        // Without a wade clip the middle band is walked: at a depth of 0.6 this gives walk, and
        // the line below gives wade. From 1 on both swim.
        if (!clips.HasWade) return depth < m_wadeDepth ? AISwimmer.Mode.walk : AISwimmer.Mode.swim;
        return depth < m_walkDepth ? AISwimmer.Mode.walk : depth < m_wadeDepth ? AISwimmer.Mode.wade : AISwimmer.Mode.swim;
    }

    /// <summary>
    /// Doesn't compare with the current mode, so a repeated call asks for the clip again. none asks
    /// for no clip, but still pauses the splashes.
    /// </summary>
    internal void SetMode(AISwimmer.Mode newMode)
    {
        mode = newMode;
        switch (newMode)
        {
            case AISwimmer.Mode.swim: clips.PlaySwim(0); break;
            case AISwimmer.Mode.wade: clips.PlayWade(); break;
            case AISwimmer.Mode.walk: clips.PlayWalk(); break;
            case AISwimmer.Mode.dance: clips.PlayIdle(); break;
            case AISwimmer.Mode.pray: clips.PlayShake(); break;
        }
        if (!splashes) return;
        if (newMode == AISwimmer.Mode.swim) splashes.UnPause();
        else splashes.Pause();
    }

    /// <summary>Has it chosen anew.</summary>
    internal void Forget() => mode = AISwimmer.Mode.none;

    internal void UpdateFixedY() => UpdateFixedY(GroundBelow());

    void UpdateFixedY(float ground)
    {
        var afloat = clips.GetGroundOrWaterHeightBlend();
        // Between 0 and 1 the height moves to the water at one unit a second. Someone who goes
        // from swimming to wading is there already, and stays until the blend is 0.
        if (afloat >= 1 || ground == GameLogic.InvalidGroundHeight) fixedY = GameLogic.WaterHeight;
        else if (afloat <= 0) fixedY = ground;   // models stand on their origin
        else fixedY = Maths.MoveTowards(fixedY, GameLogic.WaterHeight, Clock.Delta);
    }

    internal void Splash(Vector3 at)
    {
        if (!IsInWater) return;
        var effect = Util.RandBool() ? ParticleManager.ID.splashJumpSmall : ParticleManager.ID.splashJumpMedium;
        // The drops start at the water's surface whatever the height of the given point, up to
        // half a unit to either side.
        ParticleManager.EmitBatchedParticle(effect, new Vector3(at.X + Util.RandRange(-0.5f, 0.5f), GameLogic.WaterHeight, at.Z));
        App.ms_soundPlayer.PlaySoundEffectAtPos(SoundPlayer.SoundEffect.sfx_water_splash_breach_01, at);
    }
}
