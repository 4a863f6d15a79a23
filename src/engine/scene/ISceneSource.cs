namespace vrk.engine.scene;

public interface ISceneSource
{
    /// <summary>
    /// Makes the objects of a scene. Objects made inside this call belong to it; none of their hooks run before all exist.
    /// </summary>
    /// <returns>False if there is no scene of that name.</returns>
    bool Build(string name);
}
