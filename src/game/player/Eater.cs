namespace Brinefang;

/// <summary>The mouth of everything that bites: where victims are held, how long they are shaken, and their blood.</summary>
public partial class Eater : Component
{
    public const float GlobalTimePerShake = 0.3f;

    public Transform? mouthPoint { get; private set; }
    public Transform? swallowPoint { get; private set; }
    public Transform? shakePoint { get; private set; }
    public Transform? overridePoint { get; private set; }

    /// <summary>Opacity that the held victim should have.</summary>
    public float victimFadeAlpha { get; private set; } = 1;
    public bool isPlayer { get; private set; }
    public bool isBaby { get; private set; }
    public bool isShaking { get; private set; }
    public bool forcedShaking { set => isShaking = value; }
    public bool swallowShaderActive { private get; set; }
    public float LitresOfBloodToEmit { get; set; }

    public void Init(Transform? mouth, Transform? swallow, Transform? shake, bool emitsBlood, bool isPlayer,
        Transform? overridePoint, List<TypeAttributes.TypeID>? overRideOnBitten)
    {
    }

    public bool CanEatThis(TypeAttributes.TypeID theType) => false;
    public void SetShakeTime(float t) { }
    public void StopShaking() { }
}
