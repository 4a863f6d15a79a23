using System.Collections;

namespace vantrel.navigation;

/// <summary>Leads the player to a screen for something that they do or see there, and ends when they have, or are elsewhere.</summary>
/// <param name="screen">Which one.</param>
/// <param name="isDone">Whether they have.</param>
public sealed class VisitScreen(VtrScenes screen, Func<bool> isDone) : Command
{
    /// <summary>They have gone elsewhere instead, or were led there, and nobody else leads them on. Who couldn't get to the screen hasn't left it.</summary>
    public bool WasLeft { get; private set; }

    protected override IEnumerator execute()
    {
        yield return new SceneTransition(screen);
        var hasArrived = VtrScenesUtil.GetCurrentVtrScene() == screen;

        while (!isDone() && VtrScenesUtil.GetCurrentVtrScene() == screen)
        {
            yield return null;
        }

        WasLeft = hasArrived && !isDone();
    }
}
