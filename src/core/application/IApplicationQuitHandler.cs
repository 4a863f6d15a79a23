namespace vrk.core.application;

/// <summary>
/// A component that is told once when the application quits, just before the scene is torn down: to skip work in its own
/// disable and destroy hooks, or to refuse further requests. Only components on active objects are told. Put quit-time
/// work here, or in a blocking handler if it takes several frames.
/// </summary>
public interface IApplicationQuitHandler
{
    void HandleApplicationQuit();
}
