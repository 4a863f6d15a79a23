using System.Collections;
using vantrel.context;

namespace vantrel.navigation;

/// <summary>Leads to a screen for one occasion, and ends once that screen says that it is over.</summary>
/// <param name="contextName">The occasion: a context that the screen removes.</param>
/// <param name="scene">The screen.</param>
public sealed class ContextualSceneTransition(string contextName, VtrScenes scene) : Command
{
    protected override IEnumerator execute()
    {
        ContextObjectUtil.CreateContextObject(contextName);
        yield return new SceneTransition(scene);

        // The end of the session takes the context with it.
        while (ContextObjectUtil.HasContextObject(contextName))
        {
            yield return null;
        }
    }
}
