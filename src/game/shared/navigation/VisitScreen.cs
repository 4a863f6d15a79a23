using System.Collections;

namespace vantrel.navigation;

/// <summary>Leads the player to a screen for something that they do or see there, and ends when they have, or are elsewhere.</summary>
/// <param name="screen">Which one.</param>
/// <param name="isDone">Whether they have.</param>
public sealed class VisitScreen(VtrScenes screen, Func<bool> isDone) : Command
{
    /// <summary>They have gone elsewhere instead, or were led there, and nobody else leads them on. Who couldn't get to the screen hasn't left it.</summary>
    public bool WasLeft { get; private set; }

    /// <summary>
    /// Whether the player was to be led to a screen that can't be had. They are where they were, and nobody else leads them on; otherwise they
    /// are there, or on the way elsewhere.
    /// </summary>
    public static bool IsMissing(VtrScenes screen) =>
        VtrScenesUtil.GetCurrentVtrScene() != screen && !Finder.FindOrThrow<TransitionMutex>().Transitioning;

    protected override IEnumerator execute()
    {
        yield return new SceneTransition(screen);
        var isMissing = IsMissing(screen);

        while (!isDone() && VtrScenesUtil.GetCurrentVtrScene() == screen)
        {
            yield return null;
        }

        WasLeft = !isMissing && !isDone();
    }
}
