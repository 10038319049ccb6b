/*
 * Capture and CaptureItem choose what to show, with its spin axis, offset and target scale, and
 * hand it to Show, which puts it under the game camera and starts the journey. OnLateUpdate then
 * steps through the states while Place sets the pose from the shared timer. Leaving the fade
 * destroys the shown object. One object is shown at a time, so a new one replaces and destroys the
 * last.
 */
namespace Brinefang;

/// <summary>
/// Shows a special find: it flies to a place before the camera, spins there for a moment and drops out of view.
/// </summary>
public class EdibleVisualiser : Component
{
    enum State
    {
        /// <summary>
        /// The order matters: OnLateUpdate moves on with m_state + 1.
        /// </summary>
        disabled, journey, hold, fade,
    }

    const int NumItems = 15;
    const float LastItemScale = 1f / 90, TokenScale = 0.5f, PrizeScale = 0.4f;

    public float m_journeyTime = 1;   // seconds
    public float m_holdingTime = 2;
    public float m_fadeTime = 1;
    public float m_spinSpeed = 0.1f;
    /// <summary>
    /// Works as a steady speed in units per second: at 4.9, a fade of 1 second lowers the object by
    /// about 4.9 units.
    /// </summary>
    public float m_dropGravity = 4.9f;

    /// <summary>Where it is shown, seen from the camera.</summary>
    public Vector3 m_targetPosition;
    public Vector3 m_targetScale = Vector3.One;
    public Vector3[] m_CollectableItemOffsets = new Vector3[NumItems];
    public float[] m_CollectableItemScales = new float[NumItems];

    State m_state;
    SceneObject? m_ourKid;
    Vector3 m_startPosition, m_startScale, m_offset;
    float m_timer, m_dropOffset, m_spinAngle;
    bool m_spinYEdge;

    /// <summary>Shows a copy of a sunken item, mission shell or battle-pass token; nothing else is special.</summary>
    public void Capture(SceneObject? go)
    {
        if (!go || go.Get<TypeAttributes>() is var attributes && !attributes) return;
        // Index into the two item arrays, counted from collectableItem1; -1 stands for no sunken
        // item.
        var item = TypeAttributes.IsCollectable((int)attributes.ID) ? attributes.ID - TypeAttributes.TypeID.collectableItem1 : -1;
        var isToken = attributes.ID == TypeAttributes.TypeID.battlePassToken;
        if (item < 0 && !isToken && attributes.ID != TypeAttributes.TypeID.missionShell) return;
        if (go.GetInChildren<MeshRenderer>() is var look && !look) { DestroyKid(); return; }

        m_spinYEdge = go.Get<Edible>() is { } edible && edible.m_spinYEdge;
        m_offset = item >= 0 ? m_CollectableItemOffsets[item] : Vector3.Zero;
        if (item >= 0) m_targetScale = new Vector3(item == NumItems - 1 ? LastItemScale : m_CollectableItemScales[item]);
        else if (isToken) m_targetScale = new Vector3(TokenScale);
        Show(CopyOf(look, go), look.Transform.LocalScale);
        // The turns must follow Show, which sets m_ourKid and its parent: a local rotation set
        // here is relative to the camera.
        if (!isToken) m_ourKid!.Transform.LocalRotation *= Maths.FromEuler(270, 0, 0) * Maths.FromEuler(0, 0, 90);
        else if (m_spinYEdge) m_ourKid!.Transform.Rotate(Vector3.UnitY, 180);
        else m_ourKid!.Transform.Rotation = look.Transform.Rotation;
    }

    /// <summary>Shows the given object itself.</summary>
    public void CaptureItem(SceneObject? go)
    {
        if (!go) return;
        m_spinYEdge = true;
        m_offset = Vector3.Zero;
        m_targetScale = new Vector3(PrizeScale);
        // Ownership passes to this component, which destroys the object itself at the end, not a
        // copy. It grows from nothing to PrizeScale.
        Show(go, Vector3.Zero);
    }

    static SceneObject CopyOf(MeshRenderer look, SceneObject go)
    {
        var copy = new SceneObject(look.Name);
        copy.Transform.SetPose(go.Transform.Position, go.Transform.Rotation);
        var renderer = copy.Add<MeshRenderer>();
        renderer.Mesh = look.Mesh;
        renderer.SharedMaterial = look.DrawnMaterial;
        return copy;
    }

    void Show(SceneObject shown, Vector3 scale)
    {
        DestroyKid();
        m_ourKid = shown;
        // Kept relative to the camera, so the flight keeps up with a camera that moves.
        m_startPosition = shown.Transform.Position - CameraView.position;
        m_startScale = scale;
        if (GameLogic.ms_gameCamera) shown.SetParent(GameLogic.ms_gameCamera.Object);
        m_dropOffset = m_spinAngle = 0;
        Enter(State.journey);
    }

    public void DestroyKid()
    {
        if (m_ourKid) Destroy(m_ourKid);
        m_ourKid = null;
    }

    void Enter(State state)
    {
        m_state = state;
        m_timer = 0;
        if (state == State.disabled) DestroyKid();
    }

    protected override void OnLateUpdate()
    {
        if (App.paused || m_state == State.disabled) return;
        var length = m_state switch { State.journey => m_journeyTime, State.hold => m_holdingTime, _ => m_fadeTime };
        // Capped at the state's length, so the last frame of the journey lands exactly on the
        // target.
        m_timer = MathF.Min(m_timer + Clock.Delta, length);
        if (m_state == State.fade) m_dropOffset += m_dropGravity * Clock.Delta;
        // Placed before the state changes, so the final step of each state is still applied.
        if (m_ourKid) Place(m_ourKid.Transform);
        if (m_timer >= length) Enter(m_state == State.fade ? State.disabled : m_state + 1);
    }

    void Place(Transform kid)
    {
        m_spinAngle = (m_spinAngle + m_spinSpeed * Clock.Delta) % 360;
        kid.Rotate(m_spinYEdge ? Vector3.UnitY : Vector3.UnitZ, m_spinAngle);   // each frame a little more: it spins faster and faster
        var way = m_state == State.journey ? m_timer / m_journeyTime : 1;
        // Only the camera's position is added, not its rotation, so m_targetPosition and m_offset
        // lie along the world axes.
        kid.Position = CameraView.position + Vector3.Lerp(m_startPosition, m_targetPosition + m_offset, way) - Vector3.UnitY * m_dropOffset;
        kid.LocalScale = Vector3.Lerp(m_startScale, m_targetScale, way);
    }
}
