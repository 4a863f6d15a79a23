using System.Collections;

namespace vrk.core.video;

/// <summary>A component that has something to do when the game changes the size of its screen.</summary>
public interface IScreenResizeHandler
{
    /// <summary>The change waits until this has ended.</summary>
    IEnumerator PreScreenResize();

    void PostScreenResize();
}
