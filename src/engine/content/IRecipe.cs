namespace Keel;

/// <summary>
/// A record of numbers that something is built from: a file with "type" naming the recipe's class can stand wherever
/// the built thing is asked for. Many are built side by side, so `Build` reads its own values and nothing that changes.
/// </summary>
public interface IRecipe<out T> where T : class
{
    T Build();
}

/// <summary>Adds objects to a scene by code while it is being built, before anything in it wakes up.</summary>
public interface ISceneBuilder
{
    /// <summary>Every object made below `scene` becomes a root of the new scene.</summary>
    void Build(SceneObject scene);
}
