/*
 * GameInput picks its direction by the first enum and reports fingers with the second.
 */
namespace Brinefang;

public enum ControlMethod
{
    tilt, touch, joystick, mouse, keyboard, webgl,
}

public enum TouchState
{
    none, pressed, held, released,
}
