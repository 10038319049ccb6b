/*
 * Turns the state of the crab into what is seen and heard. It is no component: AIGiantCrab creates
 * it in OnStart and calls Tick once a frame, before its own state update. Tick brings finished
 * clips back to the walk, then sets steps, flash, weak point and dust from the velocity, the shell
 * and ShouldShowWeakPoint. IsWeakPointAt serves the crab's contacts and doesn't ask whether the
 * spot is showing, so the caller has to.
 */
namespace Brinefang;

/// <summary>How a giant crab shows itself: its walk, the dust of its feet, the flash of a hit, and its weak point.</summary>
sealed class GiantCrabLook
{
    /// <summary>Degrees a second of the weak point's pulse, and the share of a flash that fades in a second.</summary>
    const float PulseRate = 400, FlashFades = 2;

    readonly AIGiantCrab crab;
    readonly CrabAnimControl clips;
    readonly GiantCrabShell shell;
    readonly List<MeshRenderer> models;
    readonly MeshRenderer? weakPoint;
    readonly SoundSource steps;
    readonly Emitter? m_dustEmitterLeft, m_dustEmitterRight;
    readonly float m_weakPointRadius;
    float m_weakPointWibblePhase;
    bool flashed;

    public GiantCrabLook(AIGiantCrab crab, CrabAnimControl clips, GiantCrabShell shell)
    {
        (this.crab, this.clips, this.shell) = (crab, clips, shell);
        m_weakPointRadius = crab.m_weakPointRadius * crab.Transform.LocalScale.X;
        // Inactive children are searched too, because the spot may be switched off when the crab
        // starts.
        weakPoint = Util.FindSubObject(crab, "hitpoint") is { } spot ? spot.GetInChildren<MeshRenderer>(inactiveToo: true) : null;
        // The weak point is left out, or the white flash would overwrite its own colour.
        models = [.. crab.GetAllInChildren<MeshRenderer>().Where(one => one != weakPoint)];
        steps = crab.Add<SoundSource>();
        m_dustEmitterLeft = Dust("CrabLLeg3");
        m_dustEmitterRight = Dust("CrabRLeg009");
    }

    public float Width => models.Count == 0 ? 10 : models[0].Bounds.Size.X;

    Emitter? Dust(string leg) => ParticleManager.SpawnAttached(ParticleManager.ID.dustSmall, Util.FindSubObjectTransform(crab, leg), Emitter.InfiniteLife);

    /// <summary>Whether a mouth or a horn there meets it.</summary>
    public bool IsWeakPointAt(Vector3 hit)
    {
        if (!weakPoint) return false;
        // A spot of radius 3 and a bite radius of 1 meet below 4 units. Only the spot is flattened
        // to Z = 0, so any Z in the hit adds to the distance.
        var reach = m_weakPointRadius + GameLogic.ms_player.Bite.biteRadius;
        var spot = weakPoint.Transform.Position;
        return Vector3.DistanceSquared(hit, spot with { Z = 0 }) < reach * reach;
    }

    public void Tick(Vector3 velocity)
    {
        if (clips.isFinished && (clips.state is AnimControl.State.attack or AnimControl.State.hitReact)) clips.PlayWalkRight();
        var walks = clips.state == AnimControl.State.swim;
        var speed = walks && !crab.IsFalling ? velocity.X : 0;
        if (walks) clips.UpdateWalkAnim(speed);
        SoundSteps(MathF.Abs(speed) > 0.01f);
        ShowFlash();
        ShowWeakPoint();
        var still = crab.IsFalling || velocity.LengthSquared() < 1;
        if (m_dustEmitterLeft) m_dustEmitterLeft.SetPaused(still);
        if (m_dustEmitterRight) m_dustEmitterRight.SetPaused(still);
    }

    void SoundSteps(bool on)
    {
        // Acts only on a change; otherwise the sound would start afresh each frame.
        if (on == steps.IsPlaying) return;
        if (on) Signals.PlayFrom(steps, SoundPlayer.SoundEffect.sfx_crabgiant_walknormal);
        else Signals.Silence(steps);
    }

    void ShowFlash()
    {
        var flash = shell.m_damageFlashAlpha;
        // The flag gives one more pass after the flash has reached 0, which sets the tint's
        // strength to 0; without it a faint rest would stay on the models. A flash of 1 is gone
        // after half a second.
        if (flash > 0 || flashed)
            foreach (var model in models) Tint(model, Color.White, flash);
        flashed = flash > 0;
        shell.m_damageFlashAlpha = MathF.Max(flash - FlashFades * Clock.Delta, 0);
    }

    void ShowWeakPoint()
    {
        if (!weakPoint) return;
        var shown = crab.ShouldShowWeakPoint;
        if (weakPoint.Object.ActiveSelf != shown)
        {
            weakPoint.Object.SetActive(shown);
            // Each showing starts at the same point of the pulse, at half strength.
            m_weakPointWibblePhase = 0;
        }
        if (!shown) return;
        m_weakPointWibblePhase = (m_weakPointWibblePhase + PulseRate * Clock.Delta) % 360;
        // The sine from -1 to 1 becomes a strength from 0 to 1, and at 400 degrees a second one
        // pulse takes 0.9 seconds. The colour passes through orange, (1, 0.5, 0), at a health of
        // 0.25.
        Tint(weakPoint, GetWeakPointColor(shell.m_health), 0.5f * MathF.Sin(m_weakPointWibblePhase * Maths.Radians) + 0.5f);
    }

    /// <summary>Green at full health, yellow at half of it, red at none.</summary>
    public static Color GetWeakPointColor(float health) =>
        health >= 0.5f ? new Color(1 - 2 * (health - 0.5f), 1, 0, 1) : new Color(1, 2 * health, 0, 1);

    static void Tint(MeshRenderer model, Color colour, float strength)
    {
        var values = model.Material.Values;
        // The keyword is left on afterwards; a strength of 0 is what ends a tint.
        values.SetKeyword("TINT_ON", true);
        values.Set("_Tint", colour);
        values.Set("_TintIntensity", strength);
    }
}
