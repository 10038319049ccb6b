/*
 * Sets the children of an object in a ring about a target, turns the ring and follows the target
 * until the time runs out or the target is gone; then the object destroys itself. It is started
 * either by Show, which copies a template, or by OnStart when a target is already set.
 */
namespace Brinefang;

/// <summary>Stars that circle about a stunned creature.</summary>
public class StunStars : Component
{
    static readonly Vector3[] Places = [-Vector3.UnitX, Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ];

    /// <summary>Degrees a second.</summary>
    public float m_rotationSpeed = 180;

    /// <summary>Units between the creature and its stars.</summary>
    public float m_margin = 2;
    public float m_lifeTime;
    public Transform? m_target;

    SceneObject[] m_stars = [];

    /// <summary>
    /// Init can only place the stars collected here, so this has to come first.
    /// </summary>
    protected override void OnCreate() => m_stars = [.. Object.Children];

    protected override void OnStart()
    {
        if (m_target) Init(m_lifeTime, m_target);
    }

    /// <summary>Makes some from a template, if there is one.</summary>
    public static void Show(SceneObject? template, float lifeTime, Edible victim)
    {
        if (template && template.Instantiate(position: victim.position).Get<StunStars>() is { } stars) stars.Init(lifeTime, victim.Transform);
    }

    public void Init(float lifeTime, Transform target)
    {
        (m_lifeTime, m_target) = (lifeTime, target);
        var shown = target.Object.GetInChildren<Renderer>();
        // A target 6 units wide gives 3 plus the margin of 2, so a ring at 5 units; one without a
        // renderer counts as having a radius of 1.
        var radius = (shown ? shown.Bounds.Size.X / 2 : 1) + m_margin;
        // Children beyond the four places stay where the template has them.
        for (var i = 0; i < Math.Min(m_stars.Length, Places.Length); i++) m_stars[i].Transform.LocalPosition = Places[i] * radius;
    }

    protected override void OnUpdate()
    {
        m_lifeTime -= Clock.Delta;
        if (m_lifeTime <= 0 || !m_target)
        {
            Destroy(Object);
            return;
        }
        var turn = m_rotationSpeed * Clock.Delta;
        Transform.Rotate(Vector3.UnitY, -turn);
        foreach (var star in m_stars) star.Transform.Rotate(Vector3.UnitY, turn);   // they keep facing the viewer
        Transform.Position = m_target.Position;
    }
}
