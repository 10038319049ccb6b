namespace Brinefang;

/// <summary>
/// Takes the place of a body that was bitten to pieces: the root piece is swallowed, the others float away.
/// </summary>
public class Corpse : EdibleBase
{
    const float FloatingTime = 1;

    public string m_corpseRootName = "";

    /// <summary>Made beside the corpse.</summary>
    public SceneObject? m_extraPrefab;

    bool m_useSwallowShader;

    public Eater? attacker => hold.attacker;
    public bool m_noBlood { get; private set; }

    /// <summary>Without an attacker it only throws off its pieces.</summary>
    public void Init(Transform body, in MouthHold held, float swallowSpeedScale, bool useSwallowShader, bool noBlood)
    {
        Object.SetParent(body.Object.Parent);
        (Transform.LocalPosition, Transform.LocalRotation, Transform.LocalScale) = (body.LocalPosition, body.LocalRotation, body.LocalScale);
        if (Get<Body>() is { } rigid) rigid.Kinematic = true;
        isDying = true;
        hold = held;
        hold.wantedRot = Quaternion.Identity;
        m_swallowSpeedScale = swallowSpeedScale;
        m_useSwallowShader = useSwallowShader;
        m_noBlood = noBlood;
        ThrowOffPieces();
    }

    void ThrowOffPieces()
    {
        var fade = new FadeMaterial();
        foreach (var piece in GetAllInChildren<MeshRenderer>())
        {
            if (piece.Name == m_corpseRootName) ModelRenderers = [piece];
            else piece.Add<CorpseGib>().Detach(this, fade, FloatingTime);
        }
    }

    protected override void OnStart()
    {
        if (m_extraPrefab) m_extraPrefab.Instantiate(position: position, rotation: Quaternion.Identity);
    }

    protected override void UpdateDying()
    {
        if (m_useSwallowShader && isBeingSwallowed && attacker) ClipAtMouth(attacker);
        base.UpdateDying();
    }

    /// <summary>What is behind the mouth can't be seen any more.</summary>
    void ClipAtMouth(Eater eater)
    {
        if (eater.mouthPoint is var mouth && !mouth) return;
        var normal = Maths.Normalized(mouth.Right);
        foreach (var renderer in ModelRenderers)
        {
            if (!renderer) continue;
            renderer.Material.Values.Set("_clipPlane", new Vector4(normal, -Vector3.Dot(normal, mouth.Position)));
            renderer.Material.Values.Set("_mouthPoint", new Vector4(mouth.Position, 1));
        }
        eater.swallowShaderActive = true;
    }
}
