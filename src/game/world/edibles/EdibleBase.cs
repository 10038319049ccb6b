namespace Brinefang;

/// <summary>Whatever can die in an eater's mouth: it is dragged there, turned, swallowed, faded and removed.</summary>
public class EdibleBase : Component
{
    const float m_DragToMouthSpeed = 10;      // units a second
    const float m_DragToSwallowSpeed = 2;
    const float m_RotateToMouthSpeed = 800;   // degrees a second
    const float TurnedWithin = 1;             // degrees
    const float ReachedDistanceSquared = 0.2f;

    /// <summary>How far down the throat it goes, as a share of the way to the swallow point.</summary>
    public float m_swallowDistanceScale = 1;
    public float m_swallowSpeedScale = 1;

    /// <summary>Is swallowed as soon as it has turned, wherever it is.</summary>
    public bool m_dontWaitToReachMouth;

    /// <summary>How a mouth holds a body. Its corpse takes this over.</summary>
    public struct MouthHold()
    {
        public Eater? attacker;

        /// <summary>Place and turn relative to the mouth, and the turn that it should have there.</summary>
        public Vector3 localPos;
        public Quaternion localRot = Quaternion.Identity, wantedRot = Quaternion.Identity;
        public bool rotateToMouth, isBeingSwallowed, downThroat, canFade;
    }

    internal MouthHold hold = new();
    MeshRenderer[]? m_modelRenderers;

    public bool isDying { get; protected set; }
    public bool isBeingSwallowed => hold.isBeingSwallowed;
    public Vector3 position => Transform.Position;

    /// <summary>The surfaces of the body, looked up when first needed.</summary>
    internal MeshRenderer[] ModelRenderers
    {
        get => m_modelRenderers ??= Util.GetModelRenderers(Object) ?? [];
        set => m_modelRenderers = value;
    }

    /// <summary>Parts of the model have gone their own way.</summary>
    public void OnSubModelDetached() => m_modelRenderers = null;

    protected virtual void OnReachedMouth() { }

    protected override void OnUpdate()
    {
        if (isDying && !App.paused) UpdateDying();
    }

    protected virtual void UpdateDying()
    {
        if (!hold.attacker) { Remove(); return; }

        var dt = EatenByWolf ? Clock.Delta * 2 : Clock.Delta;
        var turning = TurnToMouth(dt);
        var near = DragDown(dt);
        if (!isBeingSwallowed)
        {
            if (turning || !near) return;
            hold.isBeingSwallowed = true;
            OnReachedMouth();
        }
        Fade(hold.attacker.victimFadeAlpha);
        if (hold.attacker.victimFadeAlpha <= 0 || !hold.attacker.isShaking) Remove();
    }

    bool EatenByWolf => GameLogic.ms_player is var player && player && player.IsWolf && hold.attacker == player.eater;

    /// <summary>False once it lies as it should.</summary>
    bool TurnToMouth(float dt)
    {
        if (isBeingSwallowed || !hold.rotateToMouth) return false;
        hold.localRot = Transform.LocalRotation;
        if (Maths.Angle(hold.localRot, hold.wantedRot) <= TurnedWithin) return false;
        Transform.LocalRotation = hold.localRot =
            Maths.RotateTowards(hold.localRot, hold.wantedRot, dt * m_swallowSpeedScale * m_RotateToMouthSpeed);
        return true;
    }

    /// <summary>To the mouth and then down the throat. True at the mouth.</summary>
    bool DragDown(float dt)
    {
        if (!Transform.Parent) return true;   // it stays where it is, and only waits until it was chewed
        var speed = isBeingSwallowed ? m_swallowSpeedScale * m_DragToSwallowSpeed : m_DragToMouthSpeed;
        Util.MoveTowardsVector3WithDamping(ref hold.localPos, isBeingSwallowed ? ThroatEnd() : Vector3.Zero, dt * speed, 1, 0.125f);
        Transform.LocalPosition = hold.localPos;
        return m_dontWaitToReachMouth || hold.localPos.LengthSquared() <= ReachedDistanceSquared;
    }

    Vector3 ThroatEnd() => hold.downThroat && hold.attacker!.mouthPoint is var mouth && mouth && hold.attacker.swallowPoint is var throat && throat
        ? mouth.PointToLocal(throat.Position) * m_swallowDistanceScale
        : Vector3.Zero;

    void Fade(float alpha)
    {
        if (!hold.canFade || alpha >= 1) return;
        foreach (var renderer in ModelRenderers)
            if (renderer) renderer.Material.Values.Set("_Alpha", alpha);
    }

    protected internal void Remove() => App.ms_spawnerManager.KillObject(Object, onlyCulled: false);
}
