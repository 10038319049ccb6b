/*
 * Spawns up to two flame emitters at the shark's fire points in OnStart and leaves them paused.
 * Each frame OnUpdate works out whether the jets should burn and calls EnableJets only when that
 * differs from m_jetsEnabled, so emitters and sounds change at the edges, not on every frame.
 * CanEnableJets holds the conditions of place and steering; OnUpdate adds the boost on top.
 */
namespace Brinefang;

/// <summary>Two jets that burn while their shark boosts above the water. Babies burn theirs whenever they are up there.</summary>
public class JetPack : Component
{
    readonly Emitter?[] m_jets = new Emitter?[2];
    SoundSource? m_sfxOnOff, m_sfxLoop;
    bool m_isBaby;

    /// <summary>Its shark flies wherever it is steered.</summary>
    public bool AdvancedFlightMode;

    [NotAuthored] public bool m_jetsEnabled;
    public bool UseJets { get; set; } = true;

    /// <summary>Part of a shark that flies by itself.</summary>
    public bool IsHeroSkin { get; set; }

    static Player Shark => GameLogic.ms_player;

    protected override void OnStart()
    {
        if (!Shark) { Destroy(this); return; }   // on show in a menu
        m_isBaby = Object.Tag == "BabyShark";
        // With fewer than two sources the pattern fails and both fields stay null.
        if (GetAll<SoundSource>() is [var first, var second, ..]) (m_sfxOnOff, m_sfxLoop) = (first, second);
        // Must come after the sources are assigned, or the assignment would bring this one back.
        if (Shark.SharkType is SharkType.pyro or SharkType.sharkeleon) m_sfxOnOff = null;   // their flames are heard already
        if (!UseJets) return;
        for (var i = 0; i < m_jets.Length; i++) m_jets[i] = CreateJet($"FirePoint{i + 1}");
        EnableJets(false, doSounds: false);
    }

    Emitter? CreateJet(string place)
    {
        var point = Util.FindSubObjectTransform(Object, place);
        if (!point)
        {
            VelkLogger.LogError($"ERROR: JetPack 'attachPoint' {place} not found in {Name}");
            return null;
        }
        // The flame sharks are tested first, so their size doesn't matter; among the others the
        // rank decides, with greatWhite the first to get the large jet.
        var fire = Shark.SharkType is SharkType.pyro or SharkType.sharkeleon ? ParticleManager.ID.rocketJetPyro
            : App.ms_sharkStats.Current.currentGameplaySharkType < SharkType.greatWhite ? ParticleManager.ID.rocketJet : ParticleManager.ID.rocketJetLarge;
        var jet = ParticleManager.SpawnAttached(fire, point, Emitter.InfiniteLife);
        if (jet) jet.Transform.Forward = point.Right;
        else if (ParticleManager.Present) VelkLogger.LogError($"ERROR: JetPack 'Emitter' {place} not found in {Name} in shark: {Shark.SharkType}");
        return jet;
    }

    public bool CanEnableJets()
    {
        // A baby is judged by its own height alone, not by the state of the player's shark.
        if (m_isBaby) return Transform.Position.Y >= GameLogic.WaterHeight;
        return Shark.position.Y >= GameLogic.WaterHeight && !Shark.isDead && !Shark.Shore.isBeached && !Shark.Steering.isFallingFromSky &&
            Shark.Steering.controllerIsPressedForward && Shark.Boost.boostPower > 0;
    }

    public void EnableJets(bool on, bool doSounds)
    {
        m_jetsEnabled = on;
        // The state is stored before this, so without jets OnUpdate still sees its wish fulfilled
        // and doesn't call again each frame.
        if (!UseJets) return;
        foreach (var jet in m_jets)
            if (jet) jet.SetPaused(!on);
        if (!doSounds) return;
        Signals.Silence(m_sfxOnOff);
        Signals.PlayFrom(m_sfxOnOff, on ? SoundPlayer.SoundEffect.sfx_JetPackOn : SoundPlayer.SoundEffect.sfx_JetPackOff);
        if (on) Signals.PlayFrom(m_sfxLoop, SoundPlayer.SoundEffect.sfx_JetPackLoop);
        else Signals.Silence(m_sfxLoop);
    }

    protected override void OnUpdate()
    {
        if (!Shark || App.paused) return;
        // A robo needs no boost under way, but CanEnableJets still asks it for forward steering
        // and some boost power.
        var wanted = CanEnableJets() && (Shark.Boost.isBoosting || Shark.SharkType == SharkType.robo || m_isBaby);
        if (wanted != m_jetsEnabled) EnableJets(wanted, doSounds: true);
    }

    public void ForceStopSounds()
    {
        // m_jetsEnabled stays as it was, so the loop starts again only after the jets have gone
        // off and on.
        Signals.Silence(m_sfxOnOff);
        Signals.Silence(m_sfxLoop);
    }
}
