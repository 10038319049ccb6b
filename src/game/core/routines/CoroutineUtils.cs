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
