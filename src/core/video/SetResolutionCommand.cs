/*
 * Runs as a coroutine that lets the handlers prepare together, switches the window once they have
 * all ended, yields once more and then tells those handlers that the change is done.
 */
using System.Collections;
using vrk.engine.host;

namespace vrk.core.video;

/// <summary>Changes the size of the screen or window. All <see cref="IScreenResizeHandler"/>s of the scene take part.</summary>
public sealed class SetResolutionCommand(int width, int height, bool fullScreen) : Command
{
    protected override IEnumerator execute()
    {
        // Checked when the command runs, so a size and mode already in place disturb no handler.
        if (ScreenResolutionUtil.IsCurrent(new ScreenResolution(width, height), isWindowed: !fullScreen))
        {
            yield break;
        }

        var handlers = new List<IScreenResizeHandler>();

        foreach (var root in Engine.Current.Scenes.AllRoots())
        {
            root.GetComponentsInChildren(handlers);
        }

        yield return new ExecuteParallel(handlers.ConvertAll(static handler => handler.PreScreenResize().AsCommand()));
        Engine.Current.Host.Window.SetMode(fullScreen ? WindowMode.FullScreen : WindowMode.Windowed, new PixelSize(width, height));
        yield return null;

        foreach (var handler in handlers)
        {
            // A handler may have been destroyed during the waits above.
            if (handler.Exists())
            {
                handler.PostScreenResize();
            }
        }
    }
}
