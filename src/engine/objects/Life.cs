namespace Keel;

/// <summary>How far the life of an object or a component has come. It only goes on, never back.</summary>
enum Life
{
    /// <summary>Part of a template, or not awake yet.</summary>
    Silent,

    /// <summary>In the world. A component's `OnCreate` has begun.</summary>
    Created,

    /// <summary>`OnStart` has begun: from here on a component gets its frames.</summary>
    Started,

    /// <summary>On its way out: nothing switches it on again.</summary>
    Ending,

    /// <summary>Absent for all code.</summary>
    Gone,
}
