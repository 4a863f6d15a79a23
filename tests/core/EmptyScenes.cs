namespace vrk.core.tests;

/// <summary>Has every scene, with nothing in it.</summary>
internal sealed class EmptyScenes : ISceneSource
{
    public bool Build(string name) => true;
}
