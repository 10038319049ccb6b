namespace Keel;

/// <summary>Copies object trees: constructors run, then the authored fields are taken over with lists of their own.</summary>
static class Copier
{
    /// <summary>The copy is silent until `World.Awaken`.</summary>
    public static SceneObject Copy(SceneObject template) => throw new NotImplementedException();
}
