/*
 * On start the object becomes a child of the game camera and plays a fixed chain of tweens: one
 * second in, one second still, half a second out while it shrinks to nothing. It then destroys
 * itself. The positions and the scale are read once, in OnStart, so they have to be set before
 * that.
 */
using static Brinefang.TweenFactory;

namespace Brinefang;

/// <summary>Pops its object into view before the game camera, for a second, and out again.</summary>
public class ObjectPresenter : Component
{
    /// <summary>Share of the screen's width and height, and the distance from the camera.</summary>
    public Vector3 m_showViewportPosition, m_hideViewportPosition;
    public Vector3 m_showLocalScale = Vector3.One;

    public Vector3 ShowViewportPosition { get => m_showViewportPosition; set => m_showViewportPosition = value; }
    public Vector3 HideViewportPosition { get => m_hideViewportPosition; set => m_hideViewportPosition = value; }

    protected override void OnStart()
    {
        var camera = GameLogic.ms_gameCamera!.Get<Camera>()!;
        Object.SetParent(camera.Object);
        var clock = GetClockByName("FixedUpdate");
        var show = new SerialTransition([
            Go(m_showViewportPosition, m_showLocalScale, 1, "EaseOut"),
            Wait(clock, 1),
            Go(m_hideViewportPosition, Vector3.Zero, 0.5f, "EaseIn"),
        ]);
        show.Finished += (_, _) => Destroy(Object);
        show.Begin();

        Transition Go(Vector3 viewportPosition, Vector3 scale, float seconds, string ease)
        {
            // Both targets are worked out while the chain is being built, before anything moves.
            // They are in the camera's local space, as isLocal needs for a child of the camera.
            var (place, easer) = (camera.Transform.PointToLocal(camera.ViewportToWorld(viewportPosition)), GetEaserByName(ease));
            return new ParallelTransition([
                ScaleTo(Object, scale, clock, seconds, easer, isLocal: true),
                MoveTo(Object, place, clock, seconds, easer, isLocal: true),
            ]);
        }
    }
}
