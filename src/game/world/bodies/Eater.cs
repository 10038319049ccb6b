namespace Brinefang;

/// <summary>The mouth of everything that bites: where victims are held, how long they are shaken, and their blood.</summary>
public partial class Eater : Component
{
    /// <summary>Seconds that a victim is shaken for each of its shakes.</summary>
    public const float GlobalTimePerShake = 0.3f;

    const float MostLitres = 20;

    Vector3 m_baseMouthPoint;
    bool m_forcedShaking;
    float m_shakeTimeDone, m_shakeTimeRequired;
    AttachedParticleEmitter? m_bloodEmitter;

    /// <summary>Kinds that it may eat whatever their size.</summary>
    List<TypeAttributes.TypeID>? m_overRideOnBitten;

    public Transform? mouthPoint { get; private set; }
    public Transform? swallowPoint { get; private set; }
    public Transform? shakePoint { get; private set; }

    /// <summary>A second mouth, which the first one follows.</summary>
    public Transform? overridePoint { get; private set; }

    /// <summary>Opacity that the held victim should have.</summary>
    public float victimFadeAlpha { get; private set; } = 1;

    /// <summary>It eats for the player.</summary>
    public bool isPlayer { get; private set; }
    public bool isBaby { get; private set; }
    public bool isShaking { get; private set; }

    /// <summary>Shakes until this is switched off again.</summary>
    public bool forcedShaking { set => isShaking = m_forcedShaking = value; }

    /// <summary>A victim is being swallowed in this frame: the mouth stays in its place for it.</summary>
    public bool swallowShaderActive { private get; set; }

    /// <summary>Filled by victims.</summary>
    public float LitresOfBloodToEmit { get; set; }

    public void Init(Transform? mouth, Transform? swallow, Transform? shake, bool emitsBlood, bool isPlayer,
        Transform? overridePoint, List<TypeAttributes.TypeID>? overRideOnBitten)
    {
        (mouthPoint, swallowPoint, shakePoint, this.overridePoint) = (mouth, swallow, shake, overridePoint);
        this.isPlayer = isPlayer;
        m_overRideOnBitten = overRideOnBitten;
        isBaby = Get<BabyShark>() is not null;
        if (!mouth) return;
        m_baseMouthPoint = mouth.LocalPosition;
        if (!emitsBlood || m_bloodEmitter) return;
        m_bloodEmitter = mouth.Object.Add<AttachedParticleEmitter>();
        m_bloodEmitter.m_particlesToEmit = ParticleManager.ID.bloodTrail;
    }

    public bool CanEatThis(TypeAttributes.TypeID theType) => m_overRideOnBitten?.Contains(theType) == true;

    /// <summary>A longer shake that runs already goes on.</summary>
    public void SetShakeTime(float t)
    {
        if (t <= 0)
        {
            StopShaking();
            return;
        }
        m_shakeTimeRequired = isShaking ? MathF.Max(m_shakeTimeRequired - m_shakeTimeDone, t) : t;
        m_shakeTimeDone = 0;
        isShaking = true;
    }

    public void StopShaking()
    {
        m_shakeTimeDone = m_shakeTimeRequired = 0;
        isShaking = false;
    }

    protected override void OnUpdate()
    {
        if (App.paused) return;
        if (m_bloodEmitter) Bleed(m_bloodEmitter);
        if (m_forcedShaking)
        {
            isShaking = true;
            victimFadeAlpha = 1;
        }
        else if (isShaking) ShakeOn();
    }

    protected override void OnLateUpdate()
    {
        if (!overridePoint || !mouthPoint) return;
        if (swallowShaderActive) mouthPoint.LocalPosition = m_baseMouthPoint;
        else mouthPoint.Position = overridePoint.Position;
        swallowShaderActive = false;
    }

    void ShakeOn()
    {
        m_shakeTimeDone += Clock.Delta;
        victimFadeAlpha = Math.Clamp(m_shakeTimeRequired - m_shakeTimeDone, 0, 1);
        if (m_shakeTimeDone >= m_shakeTimeRequired) isShaking = false;
    }

    void Bleed(AttachedParticleEmitter emitter)
    {
        if (LitresOfBloodToEmit > 0)
        {
            LitresOfBloodToEmit = MathF.Min(LitresOfBloodToEmit - emitter.AmountEmitted, MostLitres);
            emitter.AmountEmitted = 0;
        }
        emitter.EmissionRate = LitresOfBloodToEmit > 0 ? Maths.Lerp(1.5f, 3.5f, LitresOfBloodToEmit / 5) * GameLogic.BloodEmissionRate : 0;
    }
}
