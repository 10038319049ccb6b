namespace Brinefang;

[Pending("there is no wereshark yet")]
public class WeresharkController : Component
{
    [NotAuthored] public bool m_isWolf;
    public float GravityScale => 1;

    /// <summary>Hunger of the form that it has now.</summary>
    public float HealthDrain => 0;

    /// <summary>It has become a wolf, or a shark again.</summary>
    public event Action? OnFinishTransformation;

    public void FinishTransformation() => OnFinishTransformation?.Invoke();
    public void UpdateStates() { }
}
