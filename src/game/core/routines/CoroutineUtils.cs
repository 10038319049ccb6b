using System.Collections;

namespace Brinefang;

public static class CoroutineUtils
{
    /// <summary>
    /// Runs a routine on an object of its own, so that it outlives the scene and whoever started it. The object goes when
    /// the routine ends.
    /// </summary>
    public static Routine StartCoroutine(string name, IEnumerator routine)
    {
        var runner = new SceneObject(name).Add<RoutineRunner>();
        runner.Object.StayOnLoad();
        return runner.Run(Wrapped());

        IEnumerator Wrapped()
        {
            yield return runner.Run(routine);
            EngineObject.Destroy(runner.Object);
        }
    }

    sealed class RoutineRunner : Component;
}

/// <summary>
/// Counts how often a pooled object was recycled. A routine keeps a copy while it waits and compares it afterwards. It
/// runs through 0 to 254.
/// </summary>
public struct TinyState
{
    byte m_currentState;

    public void ChangeState() => m_currentState = (byte)((m_currentState + 1) % 255);
    public readonly bool IsInState(TinyState state) => state.m_currentState == m_currentState;
}
