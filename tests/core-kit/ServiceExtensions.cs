using vrk.testing;

namespace vrk.core.testing;

public static class ServiceExtensions
{
    /// <summary>Adds a service on an object of its own, where <see cref="Finder"/> finds it: <c>game.AddService&lt;CommandExecutor&gt;()</c>.</summary>
    public static T AddService<T>(this HeadlessGame game)
        where T : Component, new() => new SceneObject(typeof(T).Name) { Tag = Finder.TAG }.AddComponent<T>();
}
